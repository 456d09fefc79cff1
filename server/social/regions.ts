import { CMD } from '../../src/net/schema/CMD.ts';
import { CNRegion } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import { type Run, weekAt } from '../activities/calendar.ts';
import type { Call } from '../Call.ts';
import { currency } from '../content/rewards.ts';
import { regionLetter, regionRewards } from '../content/social/starRanks.ts';
import { addMail } from '../mail/mails.ts';
import { seededRandom } from '../random.ts';

// The regions compete every week by the stars that their players earn. All other players are made up.

export interface RegionState {
  region: {
    /** for which the player's stars count now, and from the next week on */
    current: CNRegion;
    next: CNRegion;
    /** the week for which the rest stands, by its first second; 0 before the first */
    week: number;
    /** earned in it for the region, and when the last one came, in milliseconds */
    stars: number;
    lastStar: number;
  };
}

export const regions = Object.values(CNRegion).filter((id): id is CNRegion => Number(id) > 0);

/** What the others of a region have earned up to a moment, and since when it has been as much. */
function standing(region: CNRegion, { start, end }: Run, now: number) {
  const random = seededRandom(start + region * 104_729);
  const goal = 90 + 420 * random();
  const haste = 0.8 + 0.5 * random();
  const passed = Math.min(1, (now / 1000 - start) / (end - start));
  const Star = Math.floor(goal * passed ** haste);
  return { AreaID: region, Star, since: (start + (end - start) * (Star / goal) ** (1 / haste)) * 1000 };
}

/** All regions by their stars; of two with as many the one ahead is that which had them first. */
export function rankedRegions({ region: { current, week, stars, lastStar } }: Account, now: number) {
  const all = regions.map((region) => {
    const others = standing(region, weekAt(week * 1000), now);
    if (region !== current || !stars) return others;
    return { ...others, Star: others.Star + stars, since: Math.max(others.since, lastStar) };
  });
  all.sort((a, b) => b.Star - a.Star || a.since - b.since);
  return all.map(({ AreaID, Star }, i) => ({ AreaID, Star, Rank: i + 1 }));
}

/** Sends what the region's place brings to whoever earned a star for it, and tells whether it brings something. */
function reward(account: Account, now: number): boolean {
  const { current, week, stars } = account.region;
  if (!stars) return false;
  const { end } = weekAt(week * 1000);
  const { Rank } = rankedRegions(account, end * 1000).find(({ AreaID }) => AreaID === current)!;
  const won = regionRewards[Rank - 1];
  if (!won) return false;
  addMail(account, now, regionLetter(Rank), [currency(won.Type, won.Num)]);
  return true;
}

/** Ends the week that the player was in, once it is over. */
export function keepWeek({ account, now, push }: Call): void {
  const { next, week } = account.region;
  const { start } = weekAt(now);
  if (week === start) return;
  if (reward(account, now)) push(CMD.CMD_MAIL_NOTIFY, {});
  account.region = { current: next, next, week: start, stars: 0, lastStar: 0 };
}

/** The player has earned stars, which count for his region as well. */
export function countStars(call: Call, stars: number): void {
  keepWeek(call);
  const { region } = call.account;
  if (!region.current || stars <= 0) return;
  region.stars += stars;
  region.lastStar = call.now;
}
