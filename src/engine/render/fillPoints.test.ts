import { expect, test } from 'vitest';
import { fillPoints, POINTS, TRIANGLES } from './fillPoints.ts';

function area(points: Float32Array): number {
  let sum = 0;
  for (let i = 0; i < TRIANGLES.length; i += 3) {
    const [a, b, c] = [TRIANGLES[i]! * 2, TRIANGLES[i + 1]! * 2, TRIANGLES[i + 2]! * 2];
    const [x, y] = [points[a]!, points[a + 1]!];
    sum += ((points[b]! - x) * (points[c + 1]! - y) - (points[c]! - x) * (points[b + 1]! - y)) / 2;
  }
  return Math.abs(sum);
}

test.each([
  ['horizontal', 0, 0.3, 0.3],
  ['vertical', 0.5, 0.5, 0.5],
  ['horizontal', 1, -0.25, 0.25],
  ['horizontal', 0, 2, 1],
  ['radial', 0, 0.25, 0.25],
  ['radial', 0.25, 0.5, 0.5],
  ['radial', 0.5, 1, 1],
  ['radial', 0, -0.25, 0.25],
  ['radial', 0, 0, 0],
] as const)('%s from %d over %d fills %d of the picture', (fill, start, range, expected) => {
  const points = new Float32Array(POINTS * 2);
  fillPoints(fill, start, range, points);
  expect(area(points)).toBeCloseTo(expected, 4);
});
