import { bezier, moved, type Point } from '../../engine/math.ts';
import { curves } from '../../engine/motion/easing.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';

/** Sends a child of the layer in a wide bow to a point of the layer, where it ends; also when it is cut short. */
export async function flyThing(flying: Node, to: Point, delay: number, landed?: () => void): Promise<void> {
  const from = { x: flying.x, y: flying.y };
  const scale = flying.scale;
  await tween(flying)
    .delay(delay)
    .to(
      0.6 + 0.25 * Math.random(),
      {},
      {
        onUpdate(ratio) {
          const way = curves.box_reward(ratio);
          Object.assign(flying, bezier(from, moved(from, 200, 300), moved(to, 300, 100), to, way));
          flying.scale = scale * (1 - 0.6 * way);
        },
      },
    )
    .waitComplete();
  flying.destroy();
  landed?.();
}
