import type { Point, Rect } from '../engine/math.ts';

export const getRandomPoint = ({ x, y, width, height }: Rect): Point => ({
  x: x + Math.random() * width,
  y: y + Math.random() * height,
});

/** Gives a rectangle a new size around its centre. */
export function centerResize(rect: Rect, width: number, height: number): Rect {
  rect.x += (rect.width - width) / 2;
  rect.y += (rect.height - height) / 2;
  rect.width = width;
  rect.height = height;
  return rect;
}
