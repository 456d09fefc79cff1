import { PropertyType } from '../../../src/net/schema/enums.ts';
import type { Rows } from '../Rows.ts';

/** Rewards for watching a number of adverts on one day. */
export const AdvertCollectionLevel: Rows<'AdvertCollectionLevel'> = [
  { Level: 1, Count: 3, Reward: { ID: PropertyType.Gold, Num: 50 } },
  { Level: 2, Count: 6, Reward: { ID: PropertyType.Power, Num: 40 } },
  { Level: 3, Count: 10, Reward: { ID: PropertyType.Diamond, Num: 20 } },
];
