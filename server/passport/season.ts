import { PropertyType } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import { sendLeftovers } from '../activities/leftovers.ts';
import { isOver, type Share, shareOf } from '../activities/shares.ts';
import type { Call } from '../Call.ts';
import { passDays, passLevels, passTerms } from '../content/activities/pass.ts';
import { opensAt } from '../content/opensAt.ts';
import { DAY, startOfDay } from '../days.ts';
import { amount } from '../wallet/wallet.ts';

export interface Season extends Share {
  points: number;
  isPaid: boolean;
  /** points that common orders brought on a day */
  today: { since: number; points: number };
  /** the rows whose rewards were taken */
  free: number[];
  paid: number[];
  /** the order that waits: the day of its list, from 1 on, and its place there */
  orderDay: number;
  orderIndex: number;
}
export interface PassState {
  season: Season | null;
}

export const levelOf = ({ points }: Season) => Math.floor(points / passTerms.pointsALevel);
export const dayOf = ({ run }: Season, now: number) =>
  Math.min(passDays.length, 1 + Math.round((startOfDay(now) - startOfDay(run.start * 1000)) / DAY));

/** What was reached and never taken. */
const unclaimed = (season: Season) =>
  passLevels
    .slice(0, levelOf(season))
    .flatMap(({ free, paid }, row) => [
      ...(season.free.includes(row) ? [] : [free]),
      ...(season.isPaid && !season.paid.includes(row) ? paid : []),
    ]);

/** The player's share in the season. What one that is over still owes comes by itself, since no client asks for it. */
export function seasonOf(call: Call): Season | null {
  const { account, now } = call;
  const old = account.season;
  if (old && isOver(old, now)) {
    sendLeftovers(call, 'pass', unclaimed(old));
    old.free = old.paid = passLevels.map((_, row) => row);
  }
  account.season = shareOf(call, old, {
    name: 'pass',
    begin: (run) => ({
      run,
      points: 0,
      isPaid: false,
      today: { since: 0, points: 0 },
      free: [],
      paid: [],
      orderDay: 1,
      orderIndex: 0,
    }),
  });
  return account.season && !isOver(account.season, now) ? account.season : null;
}

export const hasStars = (account: Account) => amount(account, PropertyType.Star) >= opensAt.seasonPass;

export function addPoints(season: Season, points: number) {
  season.points = Math.min(passTerms.levels * passTerms.pointsALevel, season.points + points);
}
/** A common order was handed in. */
export function scorePass(call: Call, points: number) {
  const season = hasStars(call.account) && seasonOf(call);
  if (!season) return;
  const since = startOfDay(call.now);
  if (season.today.since !== since) season.today = { since, points: 0 };
  const counted = Math.min(points, passTerms.dailyPoints - season.today.points);
  season.today.points += counted;
  addPoints(season, counted);
}
