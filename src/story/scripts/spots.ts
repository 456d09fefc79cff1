import type { Spot } from './Scene.ts';

const usual: Spot = {
  stands: [
    [-95, 62],
    [95, 62],
    [0, 92],
  ],
};

/** Places with water, a wall, a treetop or a fence where people usually stand, and tall ones. */
const others: Readonly<Record<string, Spot>> = {
  arch: {
    stands: [
      [0, 20],
      [-150, -24],
      [150, -44],
    ],
  },
  clock: {
    stands: [
      [-215, -60],
      [-150, -30],
    ],
  },
  bridge: {
    stands: [
      [-30, 74],
      [70, 78],
    ],
  },
  hens: {
    stands: [
      [125, 40],
      [200, 44],
    ],
  },
  mill: {
    stands: [
      [-250, -90],
      [-180, -50],
    ],
  },
  bees: {
    stands: [
      [-95, 40],
      [95, 36],
    ],
  },
  pond: {
    stands: [
      [-225, 0],
      [-160, 10],
    ],
  },
  windmill: {
    stands: [
      [-120, 36],
      [60, 40],
    ],
  },
  flowers: {
    stands: [
      [-95, 62],
      [20, 62],
    ],
  },
  band: {
    stands: [
      [30, 46],
      [110, 50],
    ],
  },
  treehouse: {
    stands: [
      [10, 58],
      [85, 66],
    ],
  },
  moon: {
    stands: [
      [-195, 6],
      [-120, 16],
    ],
  },
  gate: {
    stands: [
      [-70, 24],
      [70, 24],
      [0, 30],
    ],
  },
  pier: {
    stands: [
      [-40, 60],
      [70, 70],
    ],
  },
  boats: {
    stands: [
      [-150, 46],
      [-80, 52],
    ],
  },
  beach: {
    stands: [
      [-20, 44],
      [95, 62],
    ],
  },
  light: {
    stands: [
      [70, 32],
      [150, 50],
    ],
    look: { x: 0, y: -300 },
  },
  ferris: {
    stands: [
      [-215, -30],
      [-140, 0],
    ],
  },
  stars: {
    stands: [
      [-30, 58],
      [95, 60],
    ],
  },
  draw: {
    stands: [
      [-40, 80],
      [50, 86],
    ],
  },
  sails: {
    stands: [
      [-85, -20],
      [5, -20],
    ],
    isOnWater: true,
  },
  swans: {
    stands: [
      [-40, 14],
      [60, 16],
    ],
    isOnWater: true,
  },
  hall: { stands: usual.stands, look: { x: 0, y: -360 } },
  castle: { stands: usual.stands, look: { x: -120, y: -330 } },
};

export const spotOf = (unit: string): Spot => others[unit] ?? usual;
