import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { bezier, moved, type Point } from '../../engine/math.ts';
import { curves } from '../../engine/motion/easing.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { type Picture, Sprite } from '../../engine/Sprite.ts';
import { ITEM_USAGE } from '../../net/schema/configEnums.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { CURRENCIES } from '../actions/use.ts';
import { findItemAttr } from '../questions/kinds.ts';
import type { Thing } from '../Thing.ts';
import type { FlyTarget } from '../ThingView.ts';

// Pictures that fly from a thing to where what it held is counted.

interface Way {
  /** seconds, and how many more for each unit of the way */
  readonly seconds: number;
  readonly slowness: number;
  readonly scale: readonly [from: number, to: number];
  /** to which side the way bends */
  readonly side: 1 | -1;
}
const SLOWNESS = 0.00008;
const WAYS: Readonly<Record<FlyTarget, Way>> = {
  bag: { seconds: 0.45, slowness: SLOWNESS, scale: [1.2, 0.6], side: 1 },
  power: { seconds: 0.45, slowness: SLOWNESS, scale: [1.2, 0.6], side: 1 },
  jigsaw: { seconds: 0.45, slowness: SLOWNESS, scale: [0.8, 1], side: -1 },
  joker: { seconds: 0.2, slowness: SLOWNESS, scale: [0.8, 1], side: -1 },
};

/** Sends a picture along a curve; it is gone at the end, which comes in any case. */
async function flyPicture(
  layer: Node,
  frame: Picture | null,
  size: number,
  from: Point,
  to: Point,
  way: Way,
  delay = 0,
) {
  const flying = layer.add(node('flying', { size: [size, size] }, [make(Sprite, { frame })]));
  const s = layer.toLocal(from);
  const t = layer.toLocal(to);
  const d = Math.hypot(t.x - s.x, t.y - s.y);
  const bend = (way.side * d) / 8;
  const place = (ratio: number) => {
    const e = curves.box_reward(ratio);
    Object.assign(flying, bezier(s, moved(s, bend, bend), moved(t, -bend, bend / 2), t, e));
    flying.scale = way.scale[0] + (way.scale[1] - way.scale[0]) * e;
  };
  place(0);
  await tween(flying)
    .delay(delay)
    .to(way.seconds + way.slowness * d, {}, { onUpdate: place })
    .waitComplete();
  flying.destroy();
}

/** the layer over everything, or over the board when there is no such layer */
const layerAbove = (hoverLayer: Node | null) => services.effectLayer?.node ?? hoverLayer;

/** Sends the picture of a used thing to where its effect comes. */
export async function flyToTarget({ frame, node }: Sprite, to: FlyTarget, hoverLayer: Node | null): Promise<void> {
  const layer = layerAbove(hoverLayer);
  if (!layer) return;
  const { dataManager, propertyUI } = services;
  const targets: { [to in FlyTarget]?: Node | null } = {
    bag: dataManager.bagCtrl,
    power: propertyUI?.getPropertyIcon(PropertyType.Power),
    jigsaw: services.dog?.jigsawBtn.node,
  };
  const target = targets[to] ?? layer;
  await flyPicture(layer, frame, node.width, node.worldPosition, target.worldPosition, WAYS[to]);
}

const INTO_BAG: Way = { seconds: 0.22, slowness: 0, scale: [1.15, 0.3], side: 1 };

/** Lets the picture of a thing that was dropped on the bag sink into it. */
export function sinkIntoBag({ frame, node }: Sprite, layer: Node): void {
  const bag = services.dataManager.bagCtrl;
  if (bag) flyPicture(layer, frame, node.width, node.worldPosition, bag.worldPosition, INTO_BAG);
}

const LEAST = 3;
const MOST = 10;
const STAGGER = 0.05;
const COIN: Way = { seconds: 0.5, slowness: 0.0002, scale: [1, 0.9], side: -1 };

/** Sends what a thing held to the counters: some icons, however much it was. */
export function flyCurrencies({ id }: Thing, from: Point, hoverLayer: Node | null): void {
  for (const { effects, param } of findItemAttr(id)?.use ?? []) {
    const count = Math.min(MOST, Math.max(LEAST, param));
    const [currency] = CURRENCIES[effects] ?? [];
    if (currency !== undefined) playCollectAnim(count, from, currency, hoverLayer);
    else if (effects === ITEM_USAGE.ITEM_USAGE_SCORE_UP) services.eventMgr.emit(EVT.SCORE_THING_COLLECT, [count, from]);
  }
}

function playCollectAnim(count: number, from: Point, type: PropertyType, hoverLayer: Node | null): void {
  const { projectConfig, propertyUI } = services;
  const layer = layerAbove(hoverLayer);
  const counter = propertyUI?.getPropertyIcon(type);
  const frame = projectConfig.getPropertyTypeInfo(type)?.spriteFrame ?? null;
  if (!layer || !counter) return;
  propertyUI?.awaitIcons(type);
  for (let i = 0; i < count; i++) {
    const around = (i * 2 * Math.PI) / count;
    const start = { x: from.x + 34 * Math.cos(around), y: from.y + 34 * Math.sin(around) };
    flyPicture(layer, frame, 52, start, counter.worldPosition, COIN, i * STAGGER).then(() =>
      services.propertyUI?.playCallBackAni(type),
    );
  }
}
