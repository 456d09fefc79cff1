import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import { showable } from '../../engine/assets/showable.ts';
import { middle, moved, type Point } from '../../engine/math.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Picture, Sprite } from '../../engine/Sprite.ts';
import { uncoverButton } from '../../engine/ui/Button.ts';
import { type PropertyType, UniPropActType, UniPropType } from '../../net/schema/enums.ts';
import { flyThing } from '../flights/flyThing.ts';
import { CommonRewardItem } from './CommonRewardItem.ts';
import { type Cell, currencyOf } from './cells.ts';

/** the most rewards that one panel shows */
export const COM_REWARD_MAX_DISP = 10;
/** the box of a picture, by the number of rewards */
const SIZES = [256, 256, 200, 200, 200, 192];
const FEW = 5;
const RISE = 100;
const MARGIN = 150;
/** what flies to where things are collected; boxes, cards and pet skins stay */
const FLYING = new Set([
  UniPropType.UniPropTypeThing,
  UniPropType.UniPropAvatarFrame,
  UniPropType.UniPropDressSuit,
  UniPropType.UniPropTypeAct,
]);

/** Whom a panel tells of what becomes of its rewards. Each hears in any case, also when the panel is cut short. */
export interface Listeners {
  /** the first reward has reached its place; once */
  landed(): void;
  /** a thing has reached its place */
  thingLanded?: (() => void) | undefined;
  /** the panel is gone; once */
  closed(): void;
}

/** Shows what the player has received, waits for a tap and sends every reward to where it goes. */
export class CommonReward extends BaseComponent {
  static override readonly type = 'effect.CommonReward';
  /** holds layout_1 to layout_10 with their places thing1 to thing10 */
  boxContent!: Node;
  /** above them, and the prompt below */
  title!: Node;
  hintNode: Node | null = null;
  spTitle!: Sprite;
  commonRewardItemPrefab!: Prefab;
  /** clips "in" and "out", and "clear" for the time of the flights */
  anim!: Animation;
  private cells: CommonRewardItem[] = [];
  private canClaim = false;
  /** where things fly to, in the world */
  private collectPos: Point = { x: 0, y: 0 };
  private listeners: Listeners | null = null;
  private isFlying = false;

  /** @param title a picture, or its name among the pictures of rewards */
  setData(rewards: readonly Cell[], collectPos: Point, title?: Picture | null): void {
    this.collectPos = collectPos;
    const picture = typeof title === 'string' ? (pictureAt(`textures/reward/${title}/spriteFrame`) ?? title) : title;
    if (picture) this.spTitle.frame = picture;
    const size = SIZES[rewards.length] ?? SIZES.at(-1)!;
    for (const layout of this.boxContent.children) layout.active = layout.name === `layout_${rewards.length}`;
    const layout = this.boxContent.find(`layout_${rewards.length}`);
    const edge = (layout?.height ?? 0) / 2 + MARGIN;
    this.title.y = edge;
    if (this.hintNode) this.hintNode.y = -edge;
    this.cells = rewards.map((reward, i) => {
      const cell = layout!.find(`thing${i + 1}`)!.add(this.commonRewardItemPrefab.build());
      const item = cell.getComponent(CommonRewardItem)!;
      item.setData(reward, size, rewards.length > FEW ? 45 : 60);
      cell.active = false;
      return item;
    });
  }

  /** Ends when a tap collects the rewards. */
  async show(listeners: Listeners): Promise<void> {
    this.listeners = listeners;
    const { anim, cells, hintNode } = this;
    this.node.on('click', this._onClaimClicked, this);
    if (hintNode) hintNode.active = false;
    this.node.active = false;
    await showable(this.node, ...cells.map(({ node }) => node));
    while (services.dataManager.movingThing) await this.nextFrame(); // late, it would end a drag
    if (!this.isValid) return;
    this.node.active = true;
    playSound(AudioName.STAR_REWARD_ANIM);
    for (const [i, cell] of cells.entries()) cell.playAppear(0.17 + 0.07 * i);
    await anim.playAsync('in');
    if (!this.isValid) return;
    if (hintNode) {
      hintNode.active = true;
      tween(hintNode).to(0.5, { scale: 0.95 }).to(0.5, { scale: 1 }).repeat().start();
      await tween(this.node)
        .delay(0.17 + 0.07 * cells.length)
        .waitComplete();
    }
    this.canClaim = true;
  }
  protected override onDestroy(): void {
    super.onDestroy();
    const { listeners } = this;
    if (!listeners) return;
    this.listeners = null;
    if (!this.isFlying) {
      listeners.thingLanded?.();
      listeners.landed();
    }
    listeners.closed();
  }

  private async _onClaimClicked(): Promise<void> {
    if (!this.canClaim) return;
    this.canClaim = false;
    if (this.hintNode) this.hintNode.active = false;
    this.anim.playAsync('clear');
    const flights: Promise<void>[] = [];
    for (const [i, cell] of this.cells.entries()) {
      const currency = currencyOf(cell.data);
      if (currency !== null) flights.push(this.flyCurrency(cell, currency, 0.1 * i));
      else if (FLYING.has(cell.data.Type)) this.playThingCollect(cell, 0.1 * i);
      cell.node.destroy();
    }
    const count = this.cells.length;
    if (count > 6)
      await tween(this.node)
        .delay(0.1 * count)
        .waitComplete();
    await Promise.all([this.anim.playAsync('out'), ...flights]);
    this.node.destroy();
    uncoverButton();
  }

  private async flyCurrency(cell: CommonRewardItem, type: PropertyType, delay: number): Promise<void> {
    const { effectLayer } = services;
    const { landed } = this.listeners!;
    this.isFlying = true;
    const from = middle(effectLayer!.calcBoundingRect(cell.slsItem.node)!);
    effectLayer!.playRaiseNumberAnimation(`+${cell.data.count}`, moved(from, 0, -RISE), delay);
    let isFirst = true;
    const arrive = () => {
      if (!isFirst) return;
      isFirst = false;
      playSound(AudioName.NORMAL_COLLECT);
      services.propertyUI?.playCallBackAni(type);
      landed();
    };
    await effectLayer!.playPropertyCollectAnimationNew({ from, propertyType: type, delaySec: delay, onReact: arrive });
  }

  private playThingCollect({ data, slsItem }: CommonRewardItem, delay: number): void {
    const { effectLayer, popupManager } = services;
    const { landed, thingLanded } = this.listeners!;
    this.isFlying = true;
    if (data.Type === UniPropType.UniPropTypeAct && data.ID === UniPropActType.UniPropActTypeBingoTicket) {
      // all that follows goes there as well
      const bingo = popupManager?.getExistsPopup(PopupId.BINGO)?.popup as { ticketNum?: Node } | null | undefined;
      this.collectPos = bingo?.ticketNum?.worldPosition ?? { x: 0, y: 0 };
    }
    slsItem.node.setParent(effectLayer!.node);
    flyThing(slsItem.node, effectLayer!.node.toLocal(this.collectPos), delay, () => {
      thingLanded?.();
      landed();
    });
  }
}
