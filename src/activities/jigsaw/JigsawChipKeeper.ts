import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Point } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';
import type { JigsawChip } from './JigsawChip.ts';

/** seconds between two pieces that come in */
const STAGGER = 0.04;
const MIDDLE = 4;

/** The picture. */
export class JigsawChipKeeper extends BaseComponent {
  static override readonly type = 'ui.JigsawChipKeeper';
  /** from the upper left, row by row */
  chips: readonly JigsawChip[] = [];

  protected onLoad(): void {
    for (const [i, chip] of this.chips.entries()) chip.init(i + 1);
    this.updateGot();
  }

  private isPlaced(index: number): boolean {
    return !!services.gameManager?.jigsawModule.jigsaws[index]?.used;
  }
  async playStart(): Promise<void> {
    for (const [i, chip] of this.chips.entries()) {
      if (!this.isPlaced(i)) continue;
      chip.playIn();
      await this.waitSeconds(STAGGER);
    }
  }
  updateGot(): void {
    for (const [i, chip] of this.chips.entries()) chip.showHave(this.isPlaced(i));
  }
  getPos(index: number): Point {
    return this.chips[index]!.node.worldPosition;
  }
  playGot(index: number, parent: Node): Promise<void> {
    return this.chips[index]!.playOn(parent);
  }
  playComplete(parent: Node): Promise<void> {
    return this.chips[MIDDLE]!.playComplete(parent);
  }
}
