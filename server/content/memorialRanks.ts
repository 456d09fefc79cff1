import { PropertyType, UniPropType } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import { Frame, frameReward } from './AvatarFrame.ts';

// What the ranks of the keepsake fair bring when it is over.

/** the score with which a player comes into a room */
export const JOIN_ROOM = 60;
export const ROOM_PLAYERS = 20;
/** how many of all players the ranking shows */
export const BEST_SHOWN = 100;

const { Diamond, Gold, Power } = PropertyType;
const prop = (ID: PropertyType, Num: number) => ({ Type: UniPropType.UniPropTypeProperty, ID, Num });
const thing = (ID: number, Num = 1) => ({ Type: UniPropType.UniPropTypeThing, ID, Num });

/** Each row is for the ranks from the end of the row above to its own. */
type Tiers = [lastRank: number, ...rewards: Partial<UniProp>[]][];
const byRank = (tiers: Tiers): Record<number, Partial<UniProp>[]> =>
  Object.fromEntries(
    tiers.flatMap(([last, ...rewards], i) => {
      const before = tiers[i - 1]?.[0] ?? 0;
      return Array.from({ length: last - before }, (_, place) => [before + place + 1, rewards]);
    }),
  );

export const roomRankRewards = byRank([
  [1, prop(Diamond, 40), prop(Power, 120), thing(802)],
  [2, prop(Diamond, 25), prop(Power, 90), thing(801)],
  [3, prop(Diamond, 15), prop(Power, 70), thing(801)],
  [5, prop(Gold, 150), prop(Power, 60), thing(800)],
  [10, prop(Gold, 100), prop(Power, 40)],
  [ROOM_PLAYERS, prop(Gold, 40), prop(Power, 20)],
]);

export const globalRankRewards = byRank([
  [1, frameReward(Frame.Crown), prop(Diamond, 200), thing(803)],
  [2, prop(Diamond, 150), prop(Gold, 800), thing(803)],
  [3, prop(Diamond, 100), prop(Gold, 600), thing(802)],
  [10, prop(Diamond, 60), prop(Gold, 400), thing(802)],
  [50, prop(Diamond, 30), prop(Gold, 250)],
  [BEST_SHOWN, prop(Diamond, 15), prop(Gold, 150)],
]);
