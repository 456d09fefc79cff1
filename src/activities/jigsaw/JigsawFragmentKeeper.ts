import { BaseComponent } from '../../core/BaseComponent.ts';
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
    this.updateCount();
  }
  protected onEnable(): void {
    for (const cell of this.cells) cell.showLabel();
  }
  updateCount(): void {
    for (const [id, cell] of this.cells.entries()) cell.init(id);
  }
  playStart(): void {
    this.anim.play();
  }
}
