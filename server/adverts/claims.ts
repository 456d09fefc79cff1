import { AdvertType, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { ClaimAdvertAwardsReq } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import type { Call } from '../Call.ts';
import { hasReached } from '../cards/boxes.ts';
import { collectionOpensAt } from '../content/collections/cards.ts';
import { advertMisc, adverts } from '../content/store/adverts.ts';
import { startOfDay, toSeconds } from '../days.ts';
import { Refusal } from '../Refusal.ts';
import { change } from '../wallet/wallet.ts';

interface Claims {
  times: number;
  /** the last one, in seconds since 1970 */
  last: number;
}
export interface AdvertDay {
  /** when the day began, in milliseconds since 1970 */
  since: number;
  /** by `AdvertType` */
  claims: Record<number, Claims>;
  /** the steps of the advert collection whose reward was paid */
  steps: number[];
  floatingGifts: number;
}
/** client and server count whole seconds of clocks that differ a little */
const TOLERANCE = 2;

export const newDay = (since: number): AdvertDay => ({ since, claims: {}, steps: [], floatingGifts: 0 });

/** What the player has had of adverts today. */
export function today(account: Account, now: number): AdvertDay {
  const since = startOfDay(now);
  if (account.advertDay.since !== since) account.advertDay = newDay(since);
  return account.advertDay;
}

const claimsOf = ({ claims }: AdvertDay, type: AdvertType): Claims => claims[type] ?? { times: 0, last: 0 };

export const countToday = (day: AdvertDay) => Object.values(day.claims).reduce((sum, { times }) => sum + times, 0);

/** The kinds that a player is offered: cards come with their collection. */
export const advertsFor = (account: Account) =>
  adverts.filter(({ type }) => type !== AdvertType.AdvertTypeCardBoxShop || hasReached(account, collectionOpensAt));

/** How often a kind can still be claimed today. */
export function advertsLeft({ account, now }: Call, type: AdvertType): number {
  const { times = 0 } = adverts.find((advert) => advert.type === type) ?? {};
  return Math.max(0, times - claimsOf(today(account, now), type).times);
}

export function advertData(account: Account, now: number) {
  const day = today(account, now);
  const Data = advertsFor(account).map(({ type, times, coolDown = 0, Prop, Props, Thing }) => {
    const claims = claimsOf(day, type);
    const item = { Type: type, LimitTimes: times, ClaimedTimes: claims.times, LastClaim: claims.last };
    return { ...item, CoolDownSec: coolDown, Prop, Props, Thing };
  });
  return { Misc: advertMisc, Data };
}

/**
 * Whether a thing on the board is worth more than an advert may give. Without a ceiling, at -1, any cool-down can be ended,
 * but no bubble or cobweb opened.
 */
function isTooMuch(type: AdvertType, { BubbleValue, UnlockValue, CoolDownSec }: ClaimAdvertAwardsReq): boolean {
  const { BubbleValueCeiling, UnlockValueCeiling, CoolDownCeiling } = advertMisc;
  if (type === AdvertType.AdvertTypeBubbleThing) return BubbleValue > BubbleValueCeiling;
  if (type === AdvertType.AdvertTypeUnlockThing) return UnlockValue > UnlockValueCeiling;
  return type === AdvertType.AdvertTypeCoolDown && CoolDownCeiling !== -1 && CoolDownSec > CoolDownCeiling;
}

/** Counts one advert and takes what pays for it in place of the video. */
export function claim({ account, now }: Call, type: AdvertType, request: ClaimAdvertAwardsReq) {
  const advert = advertsFor(account).find((advert) => advert.type === type);
  if (!advert) throw new Refusal(errcode.ERR_ADVERT_CONFIG_NOT_FOUND);
  const day = today(account, now);
  const { times, last } = claimsOf(day, type);
  const seconds = toSeconds(now);
  const isCooling = seconds + TOLERANCE < last + (advert.coolDown ?? 0);
  if (times >= advert.times || isCooling || isTooMuch(type, request))
    throw new Refusal(errcode.ERR_ADVERT_OUT_OF_LIMLIT);
  if (request.UseDiamonds) change(account, PropertyType.Diamond, -advertMisc.ReplaceDiamonds);
  else if (request.UseAdvertTicket) change(account, PropertyType.AdvertTicket, -1);
  day.claims[type] = { times: times + 1, last: seconds };
  return advert;
}
