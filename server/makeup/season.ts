import { BOARD_ID, UniPropActType, UniPropType } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { weekNumber } from '../activities/calendar.ts';
import { sendThingsLeft } from '../activities/leftovers.ts';
import type { EventOrder } from '../activities/orderMaker.ts';
import { isOver, type Share, shareOf } from '../activities/shares.ts';
import { startingBoard } from '../board/boards.ts';
import type { Call } from '../Call.ts';
import {
  MAKEUP_LOOKS,
  makeupBoxes,
  makeupLevels,
  makeupPacks,
  makeupStart,
  makeupTerms,
} from '../content/activities/makeup.ts';
import type { Delivery } from '../purchases/deliveries.ts';
import { drawWeighted } from '../random.ts';

type Prop = Partial<UniProp>;

export interface MakeupSeason extends Share {
  look: number;
  points: number;
  orders: EventOrder[];
  /** of the free track and the two paid ones: the levels whose rewards were taken */
  claimed: [number[], number[], number[]];
  isPaid: [boolean, boolean];
  /** what lies in the boxes of the two paid tracks, and how often they were filled */
  boxes: [Prop[], Prop[]];
  filled: number;
}
export interface MakeupState {
  makeup: MakeupSeason | null;
}

const ALL = makeupLevels.reduce((sum, { score }) => sum + score, 0);

/** The level that a total is in, and how far. */
export function standing({ points }: MakeupSeason) {
  let left = points;
  for (const [level, { score }] of makeupLevels.entries()) {
    if (left < score) return { level, left, needed: score };
    left -= score;
  }
  return { level: makeupLevels.length, left, needed: 0 };
}

/** The tracks on which rewards can be taken: the free one always. */
const openTracks = ({ isPaid }: MakeupSeason) => [0, 1, 2].filter((track) => !track || isPaid[track - 1]);

/** Marks levels of a track as taken, and gives what they bring. */
export function takeLevels(season: MakeupSeason, track: number, levels: readonly number[]): Prop[] {
  if (!openTracks(season).includes(track)) return [];
  const reached = standing(season).level;
  const taken = season.claimed[track]!;
  const due = [...new Set(levels)].filter((level) => level >= 0 && level < reached && !taken.includes(level));
  taken.push(...due);
  return due.map((level) => makeupLevels[level]!.rewards[track]!);
}
export const takeBox = (season: MakeupSeason, box: 0 | 1): Prop[] =>
  season.isPaid[box] ? season.boxes[box].splice(0) : [];

export function isOwed(season: MakeupSeason): boolean {
  const { level } = standing(season);
  const isLeft = openTracks(season).some((track) => season.claimed[track]!.length < level);
  return isLeft || season.boxes.some((box, i) => season.isPaid[i] && box.length > 0);
}

export function makeupSeasonOf(call: Call): MakeupSeason | null {
  const { account } = call;
  sendThingsLeft(call, 'makeup', account.makeup, BOARD_ID.MAKEUP);
  account.makeup = shareOf(call, account.makeup, {
    name: 'makeup',
    isOwed,
    begin(run) {
      const look = 1 + (weekNumber(run) % MAKEUP_LOOKS);
      account.boards[BOARD_ID.MAKEUP] = startingBoard(makeupStart(look));
      return {
        run,
        look,
        points: 0,
        orders: [],
        claimed: [[], [], []],
        isPaid: [false, false],
        boxes: [[], []],
        filled: 0,
      };
    },
  });
  return account.makeup;
}

/** Adds points; past the last level each further share fills both boxes, bought or not. */
export function addMakeupPoints(season: MakeupSeason, points: number, random: () => number) {
  season.points += points;
  const due = Math.min(makeupTerms.boxes, Math.floor((season.points - ALL) / makeupTerms.boxScore));
  for (; season.filled < due; season.filled++)
    for (const box of season.boxes) box.push(drawWeighted(makeupBoxes, ({ percent }) => percent, random).prop);
}

export const scoreProp = ({ points }: MakeupSeason): Prop => ({
  Type: UniPropType.UniPropTypeAct,
  ID: UniPropActType.UniPropActTypeMakeupPassScore,
  Num: points,
  BoardID: BOARD_ID.MAKEUP,
});

const runs = ({ makeup }: Account, now: number) => !!makeup && !isOver(makeup, now);
/** The passes themselves hold nothing: their tracks pay. */
export const makeupDeliveries: Record<number, Delivery> = Object.fromEntries(
  makeupPacks.map(({ id }, i): [number, Delivery] => [
    id,
    {
      isOffered: (account, now) => runs(account, now) && !account.makeup!.isPaid[i],
      deliver(account) {
        if (account.makeup) account.makeup.isPaid[i] = true;
        return [];
      },
    },
  ]),
);
