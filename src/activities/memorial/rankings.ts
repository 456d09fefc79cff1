import type { TextPair } from '../../ui/i18n/textOf.ts';

/** The two rankings by their tabs' numbers, and what they are called. */
export enum RANKING {
  ROOM = 0,
  GLOBAL = 1,
}
export const rankingNames: Readonly<Record<RANKING, TextPair>> = {
  [RANKING.ROOM]: ['小组排名', 'Group Ranking'],
  [RANKING.GLOBAL]: ['全服排名', 'Server Ranking'],
};
