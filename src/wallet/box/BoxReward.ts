import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import type { Point } from '../../engine/math.ts';
import { Animation, type ClipEnd } from '../../engine/motion/Animation.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node, NodeEvent } from '../../engine/Node.ts';
import { make, node, type Prefab } from '../../engine/prefab.ts';
import { type Picture, Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { flyThing } from '../flights/flyThing.ts';
import { rewardPicture } from '../rewards/pictures.ts';
import { BoxRewardItem } from './BoxRewardItem.ts';

const BUBBLE_IN = 'anim_taskbubble_001_in';
const BUBBLE_OUT = 'anim_taskbubble_003_out2suoxiao';
const RIBBON = '7xinzhangjie';
const PICTURE = 192;
const TITLE = { limitedWidth: 642, limitedHeight: 166 };
/** the rewards that a star stage shows */
const MOST = 3;

/** What a box shows outside of star stages. */
export interface BoxContents {
  /** a name among the pictures of rewards, or any other picture */
  title: string | Picture;
  /** things as "category-level", currencies by their type */
  things: readonly (string | number)[];
  /** where they fly to, in the layer of the rewards */
  collectPos: Point;
  onReact?: () => void;
}
interface Show extends BoxContents {
  /** how far below the middle of the screen the box opens */
  drop: number;
  /** seconds from one flight to the next */
  gap: number;
}

const pictureOf = (name: string) => pictureAt(`textures/reward/${name}/spriteFrame`) ?? null;

/** A treasure box that tells what is in it, and opens when that is the player's. */
export class BoxReward extends BaseComponent {
  static override readonly type = 'effect.BoxReward';
  /** the opening box; title, rewards and tap prompt hang on its parts */
  skeleton!: Skeleton;
  skelCaidai!: Skeleton;
  itemPrefab: Prefab | null = null;
  /** darkens what is behind */
  opMask!: Node;
  /** closed, while nothing is shown */
  spBox!: Sprite;
  /** its clips come up and shake */
  spBoxAnimation!: Animation;
  /** the bubble with what comes next */
  preview!: Node;
  hitBox!: Node;
  /** the prompt on it */
  hitSprite!: Node;
  btnClose!: Button;
  boxRewardPreview1!: Node;
  boxRewardPreview2!: Node;
  boxRewardPreview3!: Node;
  slsRewardPreview1!: SizeLimitedScaler;
  slsRewardPreview2!: SizeLimitedScaler;
  slsRewardPreview3!: SizeLimitedScaler;
  private box!: SpineWrapper;
  private ribbon!: SpineWrapper;
  /** ends the wait for the player's tap */
  private tapped: (() => void) | null = null;

  protected onLoad(): void {
    this.box = new SpineWrapper('BoxReward', this.skeleton);
    this.ribbon = new SpineWrapper('Caidai', this.skelCaidai);
    this.rest();
    this.preview.active = false;
    this.preview.on('clip-finished', ({ detail }: NodeEvent<ClipEnd>) => {
      if (detail.name === BUBBLE_OUT) this.preview.active = false;
    });
    this.btnClose.node.on('click', () => this.tapped?.());
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.tapped?.();
  }
  private rest(): void {
    this.spBox.node.active = true;
    for (const { node } of [this.skeleton, this.skelCaidai, this.btnClose]) node.active = false;
    this.opMask.active = false;
  }

  async playAppearAnimationAsync(): Promise<void> {
    this.spBox.node.active = true;
    await this.playBox(0);
  }
  private async playBox(clip: number): Promise<void> {
    const name = Object.keys(this.spBoxAnimation.clips)[clip];
    if (name) await this.spBoxAnimation.playAsync(name);
  }

  // ---- the preview

  openPreview(): void {
    const { preview } = this;
    const bubble = preview.getComponent(Animation)!;
    if (preview.active) {
      bubble.play(BUBBLE_OUT);
      return;
    }
    this.updatePreview();
    preview.active = true;
    bubble.play(BUBBLE_IN);
  }
  /** Shows the first things of the next star stage. */
  updatePreview(): void {
    const { dataManager } = services;
    const { nextStarAward } = dataManager;
    if (!nextStarAward) return;
    const pictures = nextStarAward.Thing.flatMap(({ ID }) => {
      const attr = dataManager.findThingAttr(ID);
      return (attr && pictureOf(`${attr.category}-${attr.level}`)) || [];
    });
    const slots = [
      [this.boxRewardPreview1, this.slsRewardPreview1],
      [this.boxRewardPreview2, this.slsRewardPreview2],
      [this.boxRewardPreview3, this.slsRewardPreview3],
    ] as const;
    for (const [i, [slot, scaler]] of slots.entries()) {
      slot.active = i < pictures.length;
      scaler.spriteFrame = pictures[i] ?? null;
    }
  }

  // ---- the opening

  /**
   * Opens the box of a star stage over everything, waits for a tap and sends the rewards to a point of the reward layer.
   * The input blocker is raised again after the tap; the caller lowers it.
   */
  async playBoxRewardAnimation(
    title: string,
    things: readonly string[],
    collectPos: Point,
    onReact?: () => void,
  ): Promise<void> {
    if (!things.length) return;
    const { node } = this;
    // its popup may still be growing, or shrink already after a hasty tap: then its place and size on the screen change
    const { parent: home, x, y, scale } = node;
    const layer = services.effectLayer?.node;
    if (layer) node.setParent(layer);
    node.scale = scale;
    this.playRibbon();
    const shown = { title, things: things.slice(0, MOST), collectPos, ...(onReact && { onReact }) };
    await this.open({ ...shown, drop: 300, gap: 0.1 }, things.length);
    if (!this.isValid) return;
    this.rest();
    if (home?.isValid) Object.assign(home.add(node), { x, y, scale });
    else node.destroy();
  }
  /** Opens a box that was made for this, and ends with it. */
  async playCommonBoxRewardAnimation(contents: BoxContents): Promise<void> {
    await this.open({ ...contents, drop: 200, gap: 0 }, contents.things.length);
    services.gm.blockInput(false);
    this.node.destroy();
  }

  private async playRibbon(): Promise<void> {
    await this.waitSeconds(1.3);
    if (!this.isValid) return;
    await this.ribbon.setAnimationAsync(0, RIBBON);
    if (this.isValid) this.ribbon.hide();
  }

  private async open({ title, things, collectPos, onReact, drop, gap }: Show, count: number): Promise<void> {
    const { btnClose, skeleton, spBox, opMask } = this;
    const { gm } = services;
    btnClose.node.active = true;
    this.preview.active = false; // it tells of what is given now
    this.playBox(1);
    await this.waitSeconds(0.3);
    if (!this.isValid) return;
    playSound(AudioName.STAR_REWARD_ANIM);
    const titleNode = this.titleNode(title);
    if (titleNode) skeleton.attach('root/title', titleNode);
    const rewards = things.flatMap((thing, i) => {
      const made = this.rewardNode(thing, i);
      if (made) skeleton.attach(`root/reward${i + 1}`, made);
      return made ?? [];
    });
    skeleton.attach('root/button', this.hitBox);

    opMask.active = true;
    opMask.opacity = 0;
    tween(opMask).to(0.2, { opacity: 255 }).start();
    const middle = this.node.toLocal((services.effectLayer?.node ?? this.node.parent!).worldPosition);
    Object.assign(skeleton.node, { x: 0, y: 0 });
    spBox.node.active = false;
    tween(skeleton.node)
      .to(0.5, { x: middle.x, y: middle.y - drop })
      .start();
    await this.box.setAnimationAsync(0, this.animationFor(count));
    await this.tap();
    if (!this.isValid) return;
    gm.blockInput(true);

    titleNode?.destroy();
    const flights = this.fly(rewards, collectPos, gap, onReact);
    this.box.hide();
    tween(opMask)
      .to(0.2, { opacity: 0 })
      .call(() => {
        opMask.active = false;
      })
      .start();
    await this.waitSeconds(1);
    if (gap) flights.cut();
  }

  /** The box opens for as many rewards as it can hold. */
  private animationFor(count: number): string {
    let most = count;
    while (most > 1 && !this.skeleton.findAnimation(`animation${most}`)) most--;
    return `animation${most}`;
  }

  private async tap(): Promise<void> {
    if (!this.isValid) return;
    const { hitSprite } = this;
    hitSprite.active = true;
    hitSprite.opacity = 255;
    hitSprite.scale = 1;
    const pulses = tween(hitSprite)
      .to(0.5, { opacity: 128, scaleX: 0.95, scaleY: 0.95 })
      .to(0.5, { opacity: 255, scaleX: 1, scaleY: 1 })
      .repeat()
      .start();
    services.gm.blockInput(false);
    await new Promise<void>((resolve) => {
      this.tapped = resolve;
    });
    this.tapped = null;
    pulses.stop();
    hitSprite.active = false;
  }

  private fly(rewards: readonly Node[], to: Point, gap: number, onReact?: () => void) {
    const layer = services.effectLayer?.node ?? this.node.parent!;
    let isCut = false;
    for (const [i, reward] of rewards.entries()) {
      reward.setParent(layer);
      const glow = gap ? reward.getComponent(BoxRewardItem)?.skeleton : null;
      if (glow) glow.node.active = false;
      flyThing(reward, to, gap * i, () => {
        if (!isCut) onReact?.();
      });
    }
    return {
      cut() {
        isCut = true;
        for (const reward of rewards) reward.destroy();
      },
    };
  }

  // ---- what hangs on it

  private titleNode(title: string | Picture): Node | null {
    const frame = typeof title === 'string' ? pictureOf(title) : title;
    if (!frame) return null;
    const made = node('title', {}, [make(Sprite), make(SizeLimitedScaler, TITLE)]);
    made.getComponent(SizeLimitedScaler)!.spriteFrame = frame;
    return made;
  }
  /** It bobs up and down, each reward a little later than the one before. */
  private rewardNode(thing: string | number, index: number): Node | null {
    const isThing = String(thing).includes('-');
    const currency = { Type: UniPropType.UniPropTypeProperty, ID: Number(thing), ImageID: 0 };
    const frame = isThing ? pictureOf(String(thing)) : rewardPicture(currency);
    if (!frame) return null;
    const made = (isThing && this.itemPrefab?.build()) || node('reward', {}, [node('picture', {}, [make(Sprite)])]);
    made.name = `ThingReward${thing}`;
    const scaler = made.getComponent(BoxRewardItem)?.slsImage ?? made.find('picture')!.addComponent(SizeLimitedScaler);
    scaler.limitedWidth = scaler.limitedHeight = PICTURE;
    scaler.spriteFrame = frame;
    const { y } = scaler.node;
    const bob = tween(scaler.node)
      .to(0.75, { y: y + 10 }, { easing: 'sineInOut' })
      .to(0.75, { y }, { easing: 'sineInOut' })
      .repeat();
    tween(scaler.node)
      .delay(0.3 * index)
      .call(() => bob.start())
      .start();
    return made;
  }
}
