import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { ColoredLabel } from '../../ui/progress/ColoredLabel.ts';

const LANDED = 0.3;
const FLASH = 1;
const SWEEP = 5;

/** A piece of the present run's picture. */
export const pieceFrame = (id: number) =>
  `jigsaw/${services.gameManager?.jigsawModule.picture ?? 1}-${id}` as FrameName;

/** One place of the picture, with its piece or its number. */
export class JigsawChip extends BaseComponent {
  static override readonly type = 'ui.JigsawChip';
  pic!: Sprite;
  /** what shows through while the piece is missing */
  shade!: Sprite;
  idLbl!: ColoredLabel;
  anim!: Animation;
  /** flashes, and sweeps over the whole picture */
  spine!: Skeleton;
  private id = 0;

  protected onEnable(): void {
    this.spine.node.active = false;
  }

  /** @param id 1 to 9 */
  init(id: number): void {
    this.id = id;
    this.showHave(false);
  }
  showHave(has: boolean): void {
    this.pic.frame = this.shade.frame = pieceFrame(this.id);
    this.idLbl.init(services.gameManager?.jigsawModule.id2ColorMap ?? new Map());
    this.idLbl.setText(`${this.id}`);
    this.pic.node.active = has;
    this.shade.node.active = this.idLbl.node.active = !has;
  }
  playIn(): void {
    this.anim.play('anim_pingtu_pingtupian_1in');
  }

  /** The piece lands, on a copy above everything. */
  async playOn(parent: Node): Promise<void> {
    const copy = this.copyTo(parent);
    copy.showHave(true);
    copy.anim.play('anim_pingtu_pingtupian_2on');
    await copy.waitSeconds(LANDED);
    await copy.flash('eff_kapian', FLASH);
    copy.node.destroy();
  }
  /** A light goes over the finished picture, whose middle this is. */
  async playComplete(parent: Node): Promise<void> {
    const copy = this.copyTo(parent);
    copy.pic.node.active = copy.shade.node.active = copy.idLbl.node.active = false;
    await copy.flash('saoguang', SWEEP);
    copy.node.destroy();
  }
  private copyTo(parent: Node): JigsawChip {
    const copy = parent.add(this.node.clone());
    copy.worldPosition = this.node.worldPosition;
    const chip = copy.getComponent(JigsawChip)!;
    chip.id = this.id;
    return chip;
  }
  private async flash(animation: string, seconds: number): Promise<void> {
    this.spine.node.active = true;
    this.spine.setAnimation(0, animation, false);
    await this.waitSeconds(seconds);
    this.spine.node.active = false;
  }
}
