import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { Camera } from '../../engine/Camera.ts';
import { Label } from '../../engine/Label.ts';
import { type Point, type Rect, randomPoint } from '../../engine/math.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { type ParticleData, Particles } from '../../engine/motion/Particles.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, type Prefab } from '../../engine/prefab.ts';
import type { Picture } from '../../engine/Sprite.ts';
import { type PropertyType, UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import { ColoredLabel } from '../../ui/progress/ColoredLabel.ts';
import { CommonRewardItem } from '../rewards/CommonRewardItem.ts';
import { cellOf } from '../rewards/cells.ts';
import { type CurrencyFlight, flyCurrency, HOME } from './flyCurrency.ts';
import { flyThing } from './flyThing.ts';
import { PropertyAnimationInstance } from './PropertyAnimationInstance.ts';

interface PooledFlight {
  num?: number;
  rotateRounds?: number;
  /** seconds of one flight, and within how many all of them start */
  duration?: number;
  emitDuration?: number;
  toRect: Rect;
  spriteFrame?: Picture | null;
}
interface Collect extends PooledFlight {
  /** runs once, when the first icon has arrived */
  applyDataChange?: () => void;
}

/** A shop that shows currencies of its own, to which they then fly. */
interface CurrencyView {
  getPropertyIcon?(type: PropertyType): Node | null | undefined;
}
/** shops, in which what was bought flies to their own counters */
export const SHOPS = [PopupId.STORE, PopupId.ACT_BOARD_SHOP_POP, PopupId.ACT_TREASURE_SHOP_POP] as const;

const MOST = 15;
const LEAST_WIDTH = 80;
const ICON = 192;
/** seconds until a jigsaw card shows its face */
const TURNED = 0.17;

/** All that flies over the whole screen. Places are in the layer's own space unless they are said to be the world's. */
export abstract class FlyEffects extends BaseComponent {
  propertyInstancePrefab!: Prefab;
  commonRewardItemPrefab!: Prefab;
  raiseNumberAnimationPrefab!: Prefab;
  jigsawThingCollectPrefab!: Prefab;
  particleAssets: readonly { readonly name: string; readonly frame: Picture; readonly asset: ParticleData }[] = [];
  skeletonDataAssets: readonly { readonly name: string; readonly asset: SkeletonData }[] = [];
  private readonly idle: PropertyAnimationInstance[] = [];

  // ---- currencies

  /** Icons burst out of a place and fly to the currency's counter. */
  async playPropertyCollectAnimationNew(options: CurrencyFlight): Promise<void> {
    const { popupManager, propertyUI } = services;
    const to = options.to ?? this.getPropertyUIViewBoundRectByProperty(options.propertyType);
    const isDark = popupManager?.isAnyPopupExists() && !options.to && !this.findOtherCounter(options.propertyType);
    if (isDark) propertyUI?.lift();
    if (to) return flyCurrency(this.node, to, options);
    options.onReact?.();
  }

  /** The place of a currency's counter: in an open shop, in a view that hides the top bar, or there. */
  getPropertyUIViewBoundRectByProperty(type: PropertyType): Rect | null {
    const icon = this.findOtherCounter(type) ?? services.propertyUI?.getPropertyIcon(type);
    return icon ? this.calcBoundingRect(icon) : null;
  }
  private findOtherCounter(type: PropertyType): Node | null {
    for (const id of [...SHOPS, PopupId.ACT_TREASURE_VIEW]) {
      const view = services.popupManager?.getExistsPopup(id)?.popup as CurrencyView | null | undefined;
      const icon = view?.getPropertyIcon?.(type);
      if (icon) return icon;
    }
    return null;
  }

  /** Icons rise all over a place and fly turning to another one. */
  playPropertyCollectAnimation(options: Collect & { fromRect: Rect }): void {
    const { num = 10, rotateRounds = 3, fromRect: given, applyDataChange } = options;
    const from = given.width < LEAST_WIDTH ? { ...given, width: LEAST_WIDTH, height: 2 } : given;
    const middle = from.x + from.width / 2;
    const start = (icon: PropertyAnimationInstance, { x, y }: Point, seconds: number, delay: number) => {
      icon.node.scale = 0.8 + 0.2 * Math.random();
      if (icon.node.x < middle) icon.node.scaleX *= -1;
      return icon.playAsync(x, y, rotateRounds, seconds, delay);
    };
    this.launch(num, options, () => randomPoint(from), start, applyDataChange);
  }
  /** Icons fly from one point, at most 15. */
  playPropertyCollectAnimation2(options: Collect & { from: Point; onReact?: () => void }): void {
    const { num = 10, rotateRounds = 3, from, onReact, applyDataChange } = options;
    const start = async (icon: PropertyAnimationInstance, { x, y }: Point, seconds: number, delay: number) => {
      icon.node.scale = 2;
      await icon.playAsync2(x, y, rotateRounds, seconds, delay);
      onReact?.();
    };
    this.launch(Math.min(num, MOST), options, () => from, start, applyDataChange);
  }
  /** What is spent flies from its counter to where it is spent. */
  playPropertyConsumeAnimation(options: PooledFlight & { fromRect: Rect }): void {
    const { num = 1, rotateRounds = 1, fromRect } = options;
    const start = (icon: PropertyAnimationInstance, { x, y }: Point, seconds: number, delay: number) =>
      icon.playWithoutAppearAnimAsync(x, y, rotateRounds, seconds, delay);
    this.launch(num, options, () => randomPoint(fromRect), start);
  }

  private launch(
    num: number,
    { toRect, spriteFrame = null, duration = HOME, emitDuration = 0.5 }: PooledFlight,
    from: () => Point,
    start: (icon: PropertyAnimationInstance, to: Point, seconds: number, delay: number) => Promise<void>,
    firstLanded?: () => void,
  ): void {
    for (let i = 0; i < num; i++) {
      const icon = this.take(from());
      icon.spriteFrame = spriteFrame;
      const to = randomPoint(toRect);
      start(icon, to, duration, Math.random() * emitDuration).then(() => {
        if (i === 0) firstLanded?.();
        if (!this.isValid) return;
        this.playParticleOnce('dianji', to.x, to.y);
        this.idle.push(icon);
      });
    }
  }
  private take(at: Point): PropertyAnimationInstance {
    const icon =
      this.idle.shift() ?? this.node.add(this.propertyInstancePrefab.build()).getComponent(PropertyAnimationInstance)!;
    icon.reset();
    Object.assign(icon.node, at, { scale: 1, active: true });
    icon.node.setSiblingIndexToLast();
    return icon;
  }

  // ---- things

  /** Rewards without a panel: currencies to their counters, all else to a point of the world. */
  async playPropsCollectAnimation(options: {
    uniProps: readonly UniProp[];
    from: Point;
    propertyCollectPos?: Rect;
    thingCollectPos: Point;
    onReact?: () => void;
  }): Promise<void> {
    const { uniProps, from, propertyCollectPos: to, thingCollectPos, onReact } = options;
    let things = 0;
    for (const prop of uniProps) {
      if (prop.Type === UniPropType.UniPropTypeProperty)
        this.playPropertyCollectAnimationNew({ from, to, propertyType: prop.ID, onReact });
      else if (FLYING.has(prop.Type)) {
        const cell = this.node.add(this.commonRewardItemPrefab.build());
        cell.getComponent(CommonRewardItem)!.setData(cellOf(prop), ICON, 45);
        this.playThingCollectAnimation(cell, from, thingCollectPos, 0.1 * things++, onReact);
      }
    }
  }
  /** Sends a child of this layer to a point of the world, where it ends. */
  playThingCollectAnimation(flying: Node, from: Point, to: Point, delay = 0, landed?: () => void): Promise<void> {
    Object.assign(flying, { x: from.x, y: from.y });
    return flyThing(flying, this.node.toLocal(to), delay, landed);
  }

  // ---- numbers, sparks and figures

  /** A number that rises and fades. */
  async playRaiseNumberAnimation(text: string, { x, y }: Point, delay = 0): Promise<void> {
    const raised = this.node.add(this.raiseNumberAnimationPrefab.build());
    Object.assign(raised, { x, y });
    raised.findComponent(Label)!.text = text;
    if (delay > 0) {
      raised.active = false;
      await tween(raised).delay(delay).waitComplete();
      raised.active = true;
    }
    const animation = raised.findComponent(Animation)!;
    await animation.playAsync(Object.keys(animation.clips)[0]!);
    raised.destroy();
  }

  /** The card of a found jigsaw piece turns over and shows its number. */
  async playJigsawThingCollectAni(piece: number): Promise<void> {
    const root = this.node.add(this.jigsawThingCollectPrefab.build());
    const number = root.find('feikapian/num')!;
    const label = number.getComponent(ColoredLabel)!;
    label.init(services.gameManager?.jigsawModule.id2ColorMap ?? new Map());
    label.setText(`${piece}`);
    number.active = false;
    label.scheduleOnce(() => {
      number.active = true;
    }, TURNED);
    await new SpineWrapper('JigsawThing', root.findComponent(Skeleton)!).setAnimationAsync(0, 'animation');
    root.destroy();
  }

  playParticleOnce(name: string, x: number, y: number): void {
    const found = this.particleAssets.find((particle) => particle.name === name);
    if (!found) return;
    const particles = make(Particles, { data: found.asset, frame: found.frame, removesItself: true });
    this.node.add(node('particle', { x, y }, [particles]), 0);
  }

  /** A figure by name, for the caller to place; null when there is none. */
  createSpine(name: string): SpineWrapper | null {
    const found = this.skeletonDataAssets.find((skeleton) => skeleton.name === name);
    if (!found) return null;
    const skeleton = make(Skeleton, { data: found.asset });
    node('SpineAnim', {}, [skeleton]);
    return new SpineWrapper('', skeleton);
  }

  // ---- geometry

  /** The place of a node. */
  calcBoundingRect(of: Node): Rect;
  calcBoundingRect(of: Node | null | undefined): Rect | null;
  calcBoundingRect(of: Node | null | undefined): Rect | null {
    if (!of) return null;
    const { x, y, width, height } = of.box;
    const corner = this.node.toLocal(of.parent?.toWorld({ x, y }) ?? { x, y });
    return { ...corner, width, height };
  }
  /** The same for a node that another camera draws, such as one of the estate. */
  calcBoundingRectCrossCamera(of: Node): Rect {
    const corner = this.node.toLocal(Camera.across(of, of.worldPosition, this.node));
    return { ...corner, width: of.width, height: of.height };
  }
  /** The same middle, with no more than some width and height. */
  limitedRect({ x, y, width, height }: Rect, mostWidth: number, mostHeight: number): Rect {
    const w = Math.min(width, mostWidth);
    const h = Math.min(height, mostHeight);
    return { x: x + (width - w) / 2, y: y + (height - h) / 2, width: w, height: h };
  }
}

/** what flies by itself; the others have shows of their own */
const FLYING = new Set([UniPropType.UniPropTypeThing, UniPropType.UniPropAvatarFrame, UniPropType.UniPropDressSuit]);
