import '../../engine/frames/rewards.gen.ts';
import { AudioName } from '../../core/AudioName.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Point } from '../../engine/math.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { flyThing } from '../flights/flyThing.ts';
import { BoxRewardItem } from './BoxRewardItem.ts';

const MOST = 3;
const ICON = 192;
/** how far below the middle of the screen the chest opens */
const DROP = 300;
const PREVIEW_IN = 'anim_taskbubble_001_in';
const PREVIEW_OUT = 'anim_taskbubble_003_out2suoxiao';

const rewardPicture = (name: string): FrameName | undefined => pictureAt(`textures/reward/${name}/spriteFrame`);

/** The star chest: shows what is in it, and opens when a star stage is claimed. */
export class BoxReward extends BaseComponent {
  static override readonly type = 'effect.BoxReward';
  skeleton!: Skeleton;
  /** ribbons that fall while it opens */
  skelCaidai!: Skeleton;
  itemPrefab!: Prefab;
  opMask!: Node;
  spBox!: Sprite;
  spBoxAnimation!: Animation;
  preview!: Node;
  previewAnimation!: Animation;
  hitBox!: Node;
  /** asks for the tap */
  hitSprite!: Node;
  btnClose!: Button;
  btnPreview!: Button;
  boxRewardPreviews: readonly Node[] = [];
  slsRewardPreviews: readonly SizeLimitedScaler[] = [];
  private chest!: SpineWrapper;
  private ribbons!: SpineWrapper;

  protected onLoad(): void {
    this.chest = new SpineWrapper('BoxReward', this.skeleton);
    this.ribbons = new SpineWrapper('Caidai', this.skelCaidai);
    this.btnPreview.node.on('click', this.openPreview, this);
    this.spBox.node.active = true;
    for (const node of [this.skeleton.node, this.skelCaidai.node, this.opMask, this.btnClose.node]) node.active = false;
  }

  async playAppearAnimationAsync(): Promise<void> {
    this.spBox.node.active = true;
    await this.spBoxAnimation.playAsync('in');
  }

  /** A tap shows what is in it, and another one hides that again. */
  async openPreview(): Promise<void> {
    const { preview, previewAnimation } = this;
    if (preview.active) {
      await previewAnimation.playAsync(PREVIEW_OUT);
      preview.active = false;
      return;
    }
    this.updatePreview();
    preview.active = true;
    previewAnimation.play(PREVIEW_IN);
  }
  updatePreview(): void {
    const { dataManager } = services;
    const { nextStarAward } = dataManager;
    if (!nextStarAward) return;
    const pictures = nextStarAward.Thing.flatMap(({ ID }) => rewardPicture(dataManager.getThingName(ID)) ?? []);
    for (const [i, slot] of this.boxRewardPreviews.entries()) {
      const picture = pictures[i];
      slot.active = !!picture;
      if (picture) this.slsRewardPreviews[i]!.spriteFrame = picture;
    }
  }

  /**
   * The chest opens in the middle of the screen; after a tap the rewards fly to a point of the effect layer.
   * @param rewards the names of their pictures
   */
  async playBoxRewardAnimation(rewards: readonly string[], collectPos: Point, arrived?: () => void): Promise<void> {
    const { effectLayer, eventMgr, gm } = services;
    if (!rewards.length || !effectLayer) return;
    const { node, skeleton, chest, hitSprite, btnClose, opMask } = this;
    const parent = node.parent!;
    btnClose.node.active = true;
    node.setParent(effectLayer.node, true);
    this.spBoxAnimation.play('yao');
    await this.waitSeconds(0.3);
    eventMgr.emit(EVT.AUDIO_PLAY, AudioName.STAR_REWARD_ANIM);

    const items = rewards.slice(0, MOST).flatMap((name, i) => this._createThineSprite(name, i) ?? []);
    skeleton.attach('root/button', this.hitBox);
    opMask.active = true;
    opMask.opacity = 0;
    tween(opMask).to(0.2, { opacity: 255 }).start();
    this.spBox.node.active = false;
    chest.show();
    Object.assign(skeleton.node, { x: 0, y: 0 });
    const middle = node.toLocal({ x: 0, y: -DROP });
    tween(skeleton.node).to(0.5, middle).start();
    this.fallRibbons();
    await chest.setAnimationAsync(0, `animation${Math.min(MOST, rewards.length)}`);

    hitSprite.active = true;
    tween(hitSprite).to(0.5, { opacity: 128, scale: 0.95 }).to(0.5, { opacity: 255, scale: 1 }).repeat().start();
    gm.blockInput(false);
    await new Promise<void>((resolve) => btnClose.node.once('click', () => resolve()));
    gm.blockInput(true);
    stopTweens(hitSprite);
    hitSprite.active = false;

    for (const [i, item] of items.entries()) {
      item.node.setParent(effectLayer.node, true);
      item.skeleton.node.active = false;
      flyThing(item.node, collectPos, 0.1 * i, arrived);
    }
    chest.hide();
    tween(opMask).to(0.2, { opacity: 0 }).start();
    await this.waitSeconds(1);
    opMask.active = btnClose.node.active = false;
    node.setParent(parent, true);
  }
  private async fallRibbons(): Promise<void> {
    await this.waitSeconds(1);
    await this.ribbons.setAnimationAsync(0, '7xinzhangjie');
    this.ribbons.hide();
  }

  /** None for a thing without a picture. */
  _createThineSprite(name: string, index: number): BoxRewardItem | null {
    const picture = rewardPicture(name);
    if (!picture) return null;
    const item = this.itemPrefab.build().getComponent(BoxRewardItem)!;
    Object.assign(item.slsImage, { limitedWidth: ICON, limitedHeight: ICON, spriteFrame: picture });
    item.node.setLayerRecursive(this.node.layer);
    this.skeleton.attach(`root/reward${index + 1}`, item.node);
    tween(item.slsImage.node)
      .delay(0.3 * index)
      .to(0.75, { y: 10 }, { easing: 'sineInOut' })
      .to(0.75, { y: 0 }, { easing: 'sineInOut' })
      .repeat()
      .start();
    return item;
  }
}
