import { PropertyType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import { currency, thing } from '../rewards.ts';
import { Frame, frameReward } from '../social/AvatarFrame.ts';

// What the ranks of the keepsake fair bring when it is over.

/** the score with which a player comes into a room */
export const JOIN_ROOM = 60;
export const ROOM_PLAYERS = 20;
/** how many of all players the ranking shows */
export const BEST_SHOWN = 100;

const { Diamond, Gold, Power } = PropertyType;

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
  [1, currency(Diamond, 40), currency(Power, 120), thing(802)],
  [2, currency(Diamond, 25), currency(Power, 90), thing(801)],
  [3, currency(Diamond, 15), currency(Power, 70), thing(801)],
  [5, currency(Gold, 150), currency(Power, 60), thing(800)],
  [10, currency(Gold, 100), currency(Power, 40)],
  [ROOM_PLAYERS, currency(Gold, 40), currency(Power, 20)],
]);

export const globalRankRewards = byRank([
  [1, frameReward(Frame.Crown), currency(Diamond, 200), thing(803)],
  [2, currency(Diamond, 150), currency(Gold, 800), thing(803)],
  [3, currency(Diamond, 100), currency(Gold, 600), thing(802)],
  [10, currency(Diamond, 60), currency(Gold, 400), thing(802)],
  [50, currency(Diamond, 30), currency(Gold, 250)],
  [BEST_SHOWN, currency(Diamond, 15), currency(Gold, 150)],
]);
