import type { Point } from '../../engine/math.ts';
import type { Spot } from './Scene.ts';

const at = (x: number, y: number): Point => ({ x, y });
const usual: Spot = { stands: [at(-95, 62), at(95, 62), at(0, 92)] };

/** Places with water, a wall, a treetop or a fence where people usually stand, and tall ones. */
const others: Readonly<Record<string, Spot>> = {
  arch: { stands: [at(0, 20), at(-150, -24), at(150, -44)] },
  clock: { stands: [at(-215, -60), at(-150, -30)] },
  bridge: { stands: [at(-30, 74), at(70, 78)] },
  hens: { stands: [at(125, 40), at(200, 44)] },
  mill: { stands: [at(-250, -90), at(-180, -50)] },
  bees: { stands: [at(-95, 40), at(95, 36)] },
  pond: { stands: [at(-225, 0), at(-160, 10)] },
  windmill: { stands: [at(-120, 36), at(60, 40)] },
  flowers: { stands: [at(-95, 62), at(20, 62)] },
  band: { stands: [at(30, 46), at(110, 50)] },
  treehouse: { stands: [at(10, 58), at(85, 66)] },
  moon: { stands: [at(-195, 6), at(-120, 16)] },
  gate: { stands: [at(-70, 24), at(70, 24), at(0, 30)] },
  pier: { stands: [at(-75, 58), at(135, 66)] },
  boats: { stands: [at(-150, 46), at(-80, 52)] },
  beach: { stands: [at(-20, 44), at(95, 62)] },
  light: { stands: [at(70, 32), at(150, 50)], look: at(0, -300) },
  ferris: { stands: [at(-215, -30), at(-140, 0)] },
  stars: { stands: [at(-30, 58), at(95, 60)] },
  draw: { stands: [at(-40, 80), at(50, 86)] },
  sails: { stands: [at(-85, -20), at(5, -20)], isOnWater: true },
  swans: { stands: [at(-40, 14), at(60, 16)], isOnWater: true },
  hall: { ...usual, look: at(0, -360) },
  castle: { ...usual, look: at(-120, -330) },
};

export const spotOf = (unit: string): Spot => others[unit] ?? usual;
