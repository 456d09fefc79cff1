import { AdvertType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { Refusal } from '../Refusal.ts';

/** Adverts whose reward another request brings. */
const PAYS_LATER = new Set([
  AdvertType.AdvertTypeLimitedSale,
  AdvertType.AdvertTypeSignInReward,
  AdvertType.AdvertTypeFloatGift,
  AdvertType.AdvertTypeShopSpecial,
  AdvertType.AdvertTypeBingoShop,
]);

/** A claimed advert gives one right. */
export function giveRight({ advertRights }: Account, type: AdvertType) {
  if (PAYS_LATER.has(type)) advertRights[type] = (advertRights[type] ?? 0) + 1;
}

/** The request that an advert paid for uses its right up; without one it is refused. */
export function useRight({ advertRights }: Account, type: AdvertType) {
  const left = advertRights[type] ?? 0;
  if (!left) throw new Refusal(errcode.ERR_ADVERT_OUT_OF_LIMLIT);
  advertRights[type] = left - 1;
}
