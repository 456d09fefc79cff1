import type { Sprite } from '../Sprite.ts';

/** a middle and at most six points around it */
export const POINTS = 7;
/** a fan around the first point */
export const TRIANGLES = new Uint32Array([0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6]);

/** Writes the outline of the filled part of a picture, in shares of it, y downwards. Points that aren't needed repeat. */
export function fillPoints(fill: Sprite['fill'], start: number, range: number, into: Float32Array): void {
  const points = fill === 'radial' ? radial(start, range) : straight(fill, start, range);
  for (let i = 0; i < POINTS * 2; i++) into[i] = points[i] ?? points[points.length - 2 + (i % 2)]!;
}

function straight(fill: 'horizontal' | 'vertical', start: number, range: number): number[] {
  const from = Math.min(1, Math.max(0, Math.min(start, start + range)));
  const to = Math.min(1, Math.max(0, Math.max(start, start + range)));
  return fill === 'horizontal' ? [from, 0, to, 0, to, 1, from, 1] : [0, 1 - to, 1, 1 - to, 1, 1 - from, 0, 1 - from];
}

/** the corners by their share of a turn, clockwise from the top */
const CORNERS = [0.125, 0.375, 0.625, 0.875];

function radial(start: number, range: number): number[] {
  const length = Math.min(1, Math.abs(range));
  const from = (((range < 0 ? start - length : start) % 1) + 1) % 1;
  const to = from + length;
  const points = [0.5, 0.5, ...edge(from)];
  for (const corner of [...CORNERS, ...CORNERS.map((c) => c + 1)])
    if (corner > from && corner < to) points.push(...edge(corner));
  points.push(...edge(to));
  return points;
}

/** where a ray from the middle meets the picture's edge */
function edge(turn: number): [number, number] {
  const x = Math.sin(turn * 2 * Math.PI);
  const y = -Math.cos(turn * 2 * Math.PI);
  const reach = 0.5 / Math.max(Math.abs(x), Math.abs(y));
  return [0.5 + x * reach, 0.5 + y * reach];
}
