import { AdvertType, PropertyType } from '../../../src/net/schema/enums.ts';
import type { AdvertDataItem, AdvertMiscConfig, UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import { signInDays } from '../activities/welfare.ts';
import { cardBox } from '../collections/cards.ts';
import { currency, LUNCH_BOX } from '../rewards.ts';

const [POWER, GOLD, DIAMOND] = [PropertyType.Power, PropertyType.Gold, PropertyType.Diamond];
const MINUTE = 60;

/** What holds for all adverts. No advert may give more diamonds than those that pay for it. */
export const advertMisc: AdvertMiscConfig = {
  MergeAdvertDailyTotalTimes: -1,
  BubbleValueCeiling: 50,
  UnlockValueCeiling: 50,
  CoolDownCeiling: 18_000,
  ReplaceDiamonds: 5,
};

interface Advert extends Partial<Pick<AdvertDataItem, 'Prop' | 'Thing'>> {
  type: AdvertType;
  /** how often a day */
  times: number;
  /** seconds until the next */
  coolDown?: number;
  Props?: Partial<UniProp>[];
}

export const floatingGift = {
  times: 5,
  displaySeconds: 3 * MINUTE,
  awaySeconds: 20 * MINUTE,
  rewards: [currency(POWER, 5), currency(GOLD, 15)],
  monthCardRewards: [currency(POWER, 15), currency(GOLD, 25), currency(DIAMOND, 2)],
};

/** Each kind of advert that the server offers. */
export const adverts: readonly Advert[] = [
  { type: AdvertType.AdvertTypePower, times: 2, coolDown: 10 * MINUTE, Prop: { Type: POWER, Num: 15 } },
  { type: AdvertType.AdvertTypeDailyBox, times: 1, Thing: { ID: LUNCH_BOX, Num: 1 } },
  { type: AdvertType.AdvertTypeDailyDiamond, times: 2, coolDown: 30 * MINUTE, Prop: { Type: DIAMOND, Num: 1 } },
  { type: AdvertType.AdvertTypeDailyGold, times: 3, coolDown: 10 * MINUTE, Prop: { Type: GOLD, Num: 25 } },
  { type: AdvertType.AdvertTypeCoolDown, times: 5 },
  { type: AdvertType.AdvertTypeBubbleThing, times: 5 },
  { type: AdvertType.AdvertTypeUnlockThing, times: 3 },
  { type: AdvertType.AdvertTypeLimitedSale, times: 2 },
  { type: AdvertType.AdvertTypeSignInReward, times: signInDays.length }, // missed ones can be made up for on one day
  { type: AdvertType.AdvertTypeFloatGift, times: floatingGift.times },
  { type: AdvertType.AdvertTypeShopSpecial, times: 1 },
  { type: AdvertType.AdvertTypeCardBoxShop, times: 1, Props: [cardBox(1)] },
  { type: AdvertType.AdvertTypeBingoShop, times: 1 },
];
