import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Point } from '../../engine/math.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { ColoredLabel } from '../../ui/progress/ColoredLabel.ts';
import { pieceFrame } from './JigsawChip.ts';
import type { JigsawData } from './JigsawData.ts';
import { JOKER } from './JigsawModule.ts';

const FLY = 'anim_pingtu_wannengka_fly';

/** One kind of piece in the inventory, or the joker. */
export class JigsawFragment extends BaseComponent {
  static override readonly type = 'ui.JigsawFragment';
  idLbl!: ColoredLabel;
  countLbl!: Label;
  bg!: Sprite;
  new!: Node;
  /** all that are there came from friends */
  heart!: Node;
  anim!: Animation;
  countNode!: Node;
  labelNode!: Node;
  private index = 0;

  protected onLoad(): void {
    this.node.on('click', this.tapped, this);
  }
  private tapped(): void {
    const { eventMgr } = services;
    playSound(AudioName.BUTTON_CLICK);
    eventMgr.emit(EVT.JIGSAW_FRAGMENT_CLICKED, [this.index, this.node.worldPosition.x, this.node]);
  }
  private get record(): JigsawData | undefined {
    return services.gameManager?.jigsawModule.jigsaws[this.index];
  }

  /** @param id 1 to 9, or 0 for the joker */
  init(id: number): void {
    this.index = id ? id - 1 : JOKER;
    const { record } = this;
    this.idLbl.init(services.gameManager?.jigsawModule.id2ColorMap ?? new Map());
    this.idLbl.node.active = id > 0;
    if (id) {
      this.idLbl.setText(`${id}`);
      this.bg.frame = pieceFrame(id);
    }
    this.setCount(record?.count ?? 0);
  }
  setCount(count: number): void {
    this.countLbl.text = `${count}`;
    this.bg.grayscale = count === 0;
    this.idLbl.color(count > 0);
  }
  showLabel(): void {
    const { hasNew = false, count = 0, lockCnt = 0 } = this.record ?? {};
    this.new.active = hasNew;
    this.heart.active = !hasNew && count > 0 && count === lockCnt;
  }

  /** Flies to a point of the world, where it is as large as a piece of the picture. */
  async playFly({ x, y }: Point): Promise<void> {
    this.countNode.active = this.labelNode.active = false;
    this.anim.play(FLY);
    const { clip, speed } = this.anim.getState(FLY)!;
    const to = this.node.parent!.toLocal({ x, y });
    const easing = services.projectConfig.curveEasing('move');
    await tween(this.node)
      .to(clip.length / speed, { x: to.x, y: to.y }, { easing })
      .waitComplete();
  }
}
