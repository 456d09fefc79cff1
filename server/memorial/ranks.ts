import { CMD } from '../../src/net/schema/CMD.ts';
import { UniPropActType } from '../../src/net/schema/enums.ts';
import type { ActBoardRoomRankInfo, UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import type { Run } from '../activities/calendar.ts';
import { held } from '../activities/held.ts';
import type { Share } from '../activities/shares.ts';
import type { Call } from '../Call.ts';
import {
  BEST_SHOWN,
  globalRankRewards,
  JOIN_ROOM,
  ROOM_PLAYERS,
  roomRankRewards,
} from '../content/activities/memorialRanks.ts';
import { nameOfPlayer } from '../content/social/otherPlayers.ts';
import { seededRandom } from '../random.ts';
import { nameOf } from '../social/profile.ts';

// A player is ranked among others whom the server makes up. They are the same for the whole run, their scores grow
// until its end, and those of the player's room are among all.

const OTHERS = 1000;
const FRAMES = 8;

export const SCORE = UniPropActType.UniPropActTypeBoard1Score;
export const scoreOf = (account: Account) => held(account, SCORE);

function other(i: number, { start, end }: Run, now: number): ActBoardRoomRankInfo {
  const random = seededRandom(start + i * 7919);
  const goal = 30 + 1250 * random() ** 2.5;
  const haste = 0.7 + 0.8 * random();
  const passed = Math.min(1, Math.max(0, (now / 1000 - start) / (end - start)));
  return {
    rank: 0,
    name: nameOfPlayer(i),
    avatar: '',
    avatarframe: 1 + Math.floor(FRAMES * random()),
    score: JOIN_ROOM + Math.floor(goal * passed ** haste),
  };
}

/** The ranking of some of the others and the player, who stands behind those with his score. */
function ranked(account: Account, run: Run, now: number, first: number, count: number) {
  const { avatar } = account.profile;
  const own = { rank: 0, score: scoreOf(account), name: nameOf(account), avatar, avatarframe: account.frame };
  const others = Array.from({ length: count }, (_, i) => other(first + i, run, now));
  const all = [...others, own].sort((a, b) => b.score - a.score);
  for (const [i, entry] of all.entries()) entry.rank = i + 1;
  return { all, own };
}

export const roomRanking = (account: Account, { run }: Share, now: number) =>
  ranked(account, run, now, Number(account.uid) % (OTHERS - ROOM_PLAYERS), ROOM_PLAYERS - 1);
export const globalRanking = (account: Account, { run }: Share, now: number) => {
  const { all, own } = ranked(account, run, now, 0, OTHERS);
  return { all: all.slice(0, BEST_SHOWN), own };
};

/** The room's id, or none for a player who hasn't the score for one. */
export const roomOf = (account: Account, { run }: Share) =>
  scoreOf(account) >= JOIN_ROOM ? `${run.start}-${account.uid}` : '';

/** Tells the player when the score that he has just got brings him into a room. */
export function joinRoom({ account, push }: Call, gained: number): void {
  const score = scoreOf(account);
  if (account.memorial && score >= JOIN_ROOM && score - gained < JOIN_ROOM)
    push(CMD.CMD_ACT_BOARD_ROOM_READY_NOTIFY, { RoomId: roomOf(account, account.memorial) });
}

/** What the ranks bring, once the run is over. */
export function rankRewards(account: Account, share: Share, now: number) {
  const none: Partial<UniProp>[] = [];
  const MyRank = roomOf(account, share) ? roomRanking(account, share, now).own.rank : 0;
  const MyGlobalRank = scoreOf(account) ? globalRanking(account, share, now).own.rank : 0;
  return {
    MyRank,
    MyRankReward: roomRankRewards[MyRank] ?? none,
    MyGlobalRank,
    MyGlobalRankReward: globalRankRewards[MyGlobalRank] ?? none,
  };
}
