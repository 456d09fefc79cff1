import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { JigsawFragment } from './JigsawFragment.ts';

/** The pieces that the player holds, page by page: the joker, then 1 to 9. */
export class JigsawFragmentKeeper extends BaseComponent {
  static override readonly type = 'ui.JigsawFragmentKeeper';
  anim!: Animation;

  private get cells(): JigsawFragment[] {
    return this.node.children.flatMap((page) =>
      page.children.flatMap((cell) => cell.getComponent(JigsawFragment) ?? []),
    );
  }
  protected onLoad(): void {
    this.fill();
  }
  protected onEnable(): void {
    for (const cell of this.cells) cell.showLabel();
  }
  private fill(): void {
    for (const [id, cell] of this.cells.entries()) cell.init(id);
  }
  /** Shows how many there are. From now on the player has seen those that are new. */
  updateCount(): void {
    this.fill();
    for (const piece of services.gameManager?.jigsawModule.jigsaws ?? []) piece.hasNew = false;
  }
  playStart(): void {
    this.anim.play();
  }
}
