import { services } from '../../core/services.ts';
import { ITEM_USAGE } from '../../net/schema/configEnums.ts';
import { AdvertType } from '../../net/schema/enums.ts';
import type { AdWrapper } from '../../store/adverts/AdWrapper.ts';
import { PROD_TYPE } from '../producer/PROD_TYPE.ts';
import { findThingOnBoardCount, findTopLevel } from '../questions/search.ts';
import { canUnlockPack } from '../questions/targets.ts';
import type { Thing } from '../Thing.ts';

/** What the info bar can offer for a thing. */
export enum Offer {
  SELL,
  SPEEDUP,
  UNLOCK,
  /** a silk bag begins to open */
  UNLOCK_2,
  UNLOCK_BY_AD,
  FREE_RESTORE,
}

/** The silk bag that the tutorial opens for nothing. */
export const isTutorialBag = ({ id }: Thing): boolean => services.dataManager.isGuide && id === 800;
export const isSilkBag = ({ attr, unlockAttr, isNormal }: Thing): boolean => attr.lock && !!unlockAttr && isNormal;

/** What is left of a thing's cool-down, in seconds, and the diamonds that skip it. */
export function coolDownOf(thing: Thing): { seconds: number; price: number } {
  const { prod, unlockAttr, cd } = thing;
  if (isSilkBag(thing)) return { seconds: cd, price: Math.ceil(cd / unlockAttr!.rate) };
  const type = thing.isNormal ? prod?.empty : undefined;
  if (!prod || type === undefined) return { seconds: 0, price: 0 };
  const seconds = Math.max(0, prod.state[type].cd);
  return { seconds, price: Math.ceil(seconds / prod.attr.detail[type].recoverRate) };
}

/** The only producer at the top of its chain can't be sold: nothing would bring it back. */
function canSell(thing: Thing): boolean {
  const { attr, boardID, itemType } = thing;
  if (thing.isLock1 || thing.isBubble || attr.price <= 0 || itemType === ITEM_USAGE.ITEM_USAGE_ACC_SINGLE) return false;
  const { category, level } = attr;
  const isLast = findTopLevel(boardID, category) <= level && findThingOnBoardCount(boardID, category, level) <= 1;
  return !thing.isProducer || !isLast;
}

function canFreeRestore(thing: Thing): boolean {
  const { pFRTimes, pFRStarLimit, pFRDiamondLimit, property } = services.dataManager;
  if (pFRTimes <= 0 || property.star > pFRStarLimit) return false;
  const { price } = coolDownOf(thing);
  return thing.isNormal && thing.isEmptyOf(PROD_TYPE.PASSIVE) && price > 0 && price <= pFRDiamondLimit;
}

/** In the order in which they are wanted: the bar has room for the first two. */
export function offersFor(thing: Thing, advert: AdWrapper | null): Offer[] {
  const video = advert?.data?.item.Type;
  const offers: Offer[] = [];
  if (thing.isLock1 || thing.isBubble) {
    const opens = thing.isBubble ? AdvertType.AdvertTypeBubbleThing : AdvertType.AdvertTypeUnlockThing;
    if (video === opens) offers.push(Offer.UNLOCK_BY_AD);
    offers.push(Offer.UNLOCK);
  }
  if (isSilkBag(thing) && !isRunning(thing)) {
    if (canUnlockPack(thing.boardID)) offers.push(Offer.UNLOCK_2);
  } else if (canFreeRestore(thing)) offers.push(Offer.FREE_RESTORE);
  else {
    if (video === AdvertType.AdvertTypeCoolDown && !isTutorialBag(thing)) offers.push(Offer.UNLOCK_BY_AD);
    if (coolDownOf(thing).seconds > 0) offers.push(Offer.SPEEDUP);
  }
  if (canSell(thing)) offers.push(Offer.SELL);
  return offers;
}

/** whether a silk bag opens by itself */
export const isRunning = ({ cd, cd_start }: Thing): boolean => cd > 0 || Math.floor(cd_start) > 0;
