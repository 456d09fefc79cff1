import { services } from '../../core/services.ts';
import { bezier, moved, type Point, type Rect, randomPoint } from '../../engine/math.ts';
import { easingOf } from '../../engine/motion/easing.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { PropertyType } from '../../net/schema/enums.ts';

export interface CurrencyFlight {
  /** where the icons come from, and where they fly to, in the layer's space; a currency knows its counter */
  from: Rect | Point;
  to?: Rect | undefined;
  propertyType: PropertyType;
  propertyScale?: number;
  /** makes each icon, when it isn't the currency's */
  propertyFactory?: () => Node;
  num?: number;
  delaySec?: number;
  /** heard at every landing, also when a flight is cut short */
  onReact?: (() => void) | undefined;
}

/** the seconds in which a currency flies to its counter */
export const HOME = 0.5;
/** before that it bursts out of its place, each icon a little later */
const OUT = 0.2;
const STAGGER = 0.05;
const FADE = 0.05;
const SIZE = 64;
const ease = easingOf('quadInOut');

const icon = (type: PropertyType, scale: number) => {
  const frame = services.projectConfig.getPropertyTypeInfo(type)?.spriteFrame ?? null;
  return node('icon', {}, [node('picture', { size: [SIZE, SIZE], scale }, [make(Sprite, { frame })])]);
};

/** Currency icons burst out of a place and fly to their counter; ends with the last landing. */
export async function flyCurrency(layer: Node, target: Rect, options: CurrencyFlight): Promise<void> {
  const { from, propertyType, propertyScale = 1, num = 10, delaySec = 0 } = options;
  const { propertyFactory = () => icon(propertyType, propertyScale) } = options;
  const source = 'width' in from ? from : { ...from, width: 0, height: 0 };
  const fly = async (delay: number) => {
    const start = randomPoint(source);
    const end = randomPoint(target);
    const around = Math.random() * 2 * Math.PI;
    const far = 60 + Math.random() * 30;
    const out = moved(start, far * Math.sin(around), 0.6 * far * Math.cos(around));
    const flying = layer.add(propertyFactory());
    Object.assign(flying, start, { opacity: 0 });
    await tween(flying)
      .delay(delay)
      .to(OUT, {}, { onUpdate: (t) => appear(flying, start, out, t) })
      .to(HOME, {}, { onUpdate: (t) => goHome(flying, out, end, t) })
      .waitComplete();
    options.onReact?.();
    flying.destroy();
  };
  await Promise.all(Array.from({ length: num }, (_, k) => fly(delaySec + STAGGER * k)));
}

function appear(flying: Node, from: Point, to: Point, t: number): void {
  const way = ease(t);
  flying.opacity = 255 * Math.min(1, (t * OUT) / FADE);
  flying.x = from.x + (to.x - from.x) * way;
  flying.y = from.y + (to.y - from.y) * way;
  flying.scale = 0.6 + 0.4 * t;
}
function goHome(flying: Node, from: Point, to: Point, t: number): void {
  Object.assign(flying, bezier(from, moved(from, -100, 100), moved(to, -100, -100), to, ease(t)));
  flying.scale = 1 - 0.55 * t;
}
