import type { Rect } from '../../engine/math.ts';

export { randomPoint as getRandomPoint } from '../../engine/math.ts';

/** Gives a rectangle a new size around its centre. */
export function centerResize(rect: Rect, width: number, height: number): Rect {
  rect.x += (rect.width - width) / 2;
  rect.y += (rect.height - height) / 2;
  rect.width = width;
  rect.height = height;
  return rect;
}
