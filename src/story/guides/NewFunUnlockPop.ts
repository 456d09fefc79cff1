import { services } from '../../core/services.ts';
import { Camera } from '../../engine/Camera.ts';
import type { Label } from '../../engine/Label.ts';
import { middle, type Point } from '../../engine/math.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { type Picture, Sprite } from '../../engine/Sprite.ts';
import { Touch } from '../../engine/Touch.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { closesAfter } from '../../ui/popups/closesAfter.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { MaskArea } from './MaskArea.ts';

export interface NewFunUnlockInfo {
  readonly type: UserGuidesType;
  readonly name: TextKey;
  readonly iconSpriteFrame: Picture;
}

/** seconds */
const READ = 2;
const LEAVES = 0.2;
const FLIES = 0.3;
const SPARKLES = 0.35;

/** Shows a feature that is new, and flies to its button. */
export class NewFunUnlockPop extends BasePop {
  static override readonly type = 'NewFunUnlockPop';
  flyNode!: Node;
  icon!: Sprite;
  lbName!: Label;
  ani!: Animation;
  eff!: Animation;
  finger!: Skeleton;
  maskRect!: MaskArea;
  /** where touches reach what lies below */
  maskTouch!: Node;
  tipsNode!: Node;
  btnContinue!: Button;
  infos: readonly NewFunUnlockInfo[] = [];
  private announced = UserGuidesType.BaseGuides;
  private canClose = false;
  private isPressed = false;
  private flyY = 0;

  protected override onLoad(): void {
    super.onLoad();
    this.flyY = this.flyNode.y;
    this.btnContinue.node.on('click', this.goOn, this);
    this.node.hitTest = (at) => !this.isInHole(at);
    Touch.current.on('press', this.pressed, this);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    Touch.current.offAll(this);
  }

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.announced = (data?.type as UserGuidesType | undefined) ?? UserGuidesType.BaseGuides;
    this.canClose = this.isPressed = false;
    const { flyNode, maskRect, maskTouch, eff, finger, btnContinue, tipsNode, info } = this;
    maskRect.node.setSize(0, 0);
    maskTouch.setSize(0, 0);
    Object.assign(flyNode, { x: 0, y: this.flyY, scale: 1, active: true });
    eff.node.active = finger.node.active = btnContinue.node.active = false;
    tipsNode.active = true;
    if (!info) {
      this.close();
      return;
    }
    // the button may be another's, in whose popup the feature stands
    const button = services.moduleManager.funUnlockModule.getTarget(this.announced);
    this.icon.frame = button?.find('sp_icon')?.getComponent(Sprite)?.frame ?? info.iconSpriteFrame;
    this.lbName.text = i18n.t(info.name);
    this.ani.play('anim_new_fun');
    this.scheduleOnce(this.offerToGoOn, READ);
  }
  private get info(): NewFunUnlockInfo | undefined {
    return this.infos.find(({ type }) => type === this.announced);
  }
  private readonly offerToGoOn = () => {
    this.btnContinue.node.active = true;
  };

  private async goOn(): Promise<void> {
    const { ani, btnContinue, eff, finger, flyNode, maskRect, maskTouch, tipsNode } = this;
    tipsNode.active = btnContinue.node.active = false;
    ani.play('anim_new_fun2');
    await this.waitSeconds(LEAVES);
    const target = this.isValid && services.moduleManager.funUnlockModule.getTarget(this.announced);
    if (target) {
      const centre = target.toWorld(middle(target.rect));
      await tween(flyNode)
        .to(FLIES, { ...flyNode.parent!.toLocal(centre), scale: 0.4 }, { easing: 'quadIn' })
        .waitComplete();
      if (!this.isValid) return;
      flyNode.active = false;
      eff.node.active = true;
      eff.node.worldPosition = finger.node.worldPosition = centre;
      eff.play();
      await this.waitSeconds(SPARKLES);
      if (!this.isValid) return;
      finger.node.active = true;
      finger.setAnimation(0, finger.node.x > 0 ? 'Flip_dianji' : 'dianji', true);
      for (const hole of [maskRect.node, maskTouch]) {
        hole.worldPosition = centre;
        hole.setSize(target.width, target.height);
      }
    }
    this.canClose = true;
  }

  // ---- touches

  private isInHole(at: Point): boolean {
    try {
      const { maskTouch } = this;
      return maskTouch.width > 0 && maskTouch.contains(Camera.across(this.node, at, maskTouch));
    } catch (error) {
      this.logger.error('hit test. err:', error);
      return false;
    }
  }
  /** Also one in the window, which the button below answers. */
  private pressed(): void {
    this.isPressed = this.canClose;
  }
  override update(): void {
    if (!this.isPressed || Touch.current.isDown) return;
    this.isPressed = this.canClose = false;
    this.scheduleOnce(this.leave, closesAfter.touch);
  }
  private readonly leave = () => this.close();
}
