// What the player's data offers of the boards' rules.
import type { Point } from '../../engine/math.ts';
import type { Thing } from '../Thing.ts';

export * from './geometry.ts';
export { findThingAttr, findThingCatNLevel, findThingMaxLevel, getAllProduce, getProduce } from './kinds.ts';
export * from './search.ts';
export * from './targets.ts';

/** Whether a point lies inside a rectangle, of which its border is no part. */
export function inRecTest(centre: Point, point: Point, halfWidth: number, halfHeight: number): boolean {
  return Math.abs(point.x - centre.x) < halfWidth && Math.abs(point.y - centre.y) < halfHeight;
}

/** Shows anew what the running area-speed items among some things do. */
export function refreshAreaSpeedEffect(things: readonly Thing[]): void {
  for (const thing of things) if (thing.isSpeedingUp) thing.setAreaSpeedCDDown();
}
