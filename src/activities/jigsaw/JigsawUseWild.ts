import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { JigsawWildBtn } from './JigsawWildBtn.ts';

/** Lets the player choose what the joker becomes. */
export class JigsawUseWild extends BaseComponent {
  static override readonly type = 'ui.JigsawUseWild';
  close!: ButtonFixed;
  /** by the places of the picture */
  btns: readonly JigsawWildBtn[] = [];

  protected onLoad(): void {
    this.close.node.on('click', this.node.hide, this.node);
    for (const [i, button] of this.btns.entries()) button.init(i);
  }
  protected onEnable(): void {
    const { jigsaws } = services.gameManager!.jigsawModule;
    for (const [i, button] of this.btns.entries()) button.node.active = !jigsaws[i]?.used;
  }
}
