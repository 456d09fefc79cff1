/*
 * Keeps one `AdWrapper` per advert type, fills them from the server's record and sends the claims.
 * Replies to the data request and to claims both end in `takeData`, which empties all wrappers,
 * refills the ones the server names and then tells the views. A claim leaves its starting point in
 * `from` before it is sent, and `whenClaimed` reads it when the reply comes back as an event. The
 * board asks `checkAdvertForThing` which advert fits a thing, and that is answered from the last
 * record without a request.
 */
import { coolDownOf } from '../../board/info/offers.ts';
import type { Thing } from '../../board/Thing.ts';
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { Logger } from '../../core/Logger.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { Component } from '../../engine/Component.ts';
import type { Point } from '../../engine/math.ts';
import { platform } from '../../engine/platform.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { AdvertType } from '../../net/schema/enums.ts';
import type { AdvertMiscConfig, ClaimAdvertAwardsRsp, GetAdvertDataRsp } from '../../net/schema/gen/gamesrv.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { AdState } from './AdState.ts';
import { AdData, type AdvertOptions, AdWrapper } from './AdWrapper.ts';
import { RewardedAdInstanceManager } from './RewardedAdInstanceManager.ts';
import { showAdvertReward, thingRewardPicture } from './showAdvertReward.ts';

/** the first mini-game runtime that can play videos */
const OLDEST_RUNTIME = '2.0.4';
/**
 * `getPopOpen` applies this only to players without a ticket.
 */
const OFFERS_A_DAY = 2;

/** The rewarded videos: what each kind brings today, and the claim. */
export class AdManager extends Component {
  static override readonly type = 'AdManager';
  readonly adWrappers = new Map<AdvertType, AdWrapper>();
  private readonly logger = new Logger('AdManager');
  /**
   * Undefined until the first accepted reply; `checkAdvertForThing` offers nothing before that.
   */
  private misc: AdvertMiscConfig | undefined;
  /** where the reward of the latest claim comes from */
  private from: Point | undefined;

  static get instance(): AdManager {
    return TCContext.singletonComponent(AdManager);
  }

  protected onLoad(): void {
    RewardedAdInstanceManager.Instance; // it waits for the player's entrance
    const runtime = platform.host?.system.sdkVersion;
    // A runtime that gives no version counts as new enough. On one that is too old the map stays
    // empty, so `getAdWrapper` returns undefined for every type.
    if (!runtime || this.compareVersion(runtime, OLDEST_RUNTIME) >= 0)
      for (let type = AdvertType.AdvertTypePower; type <= AdvertType.AdvertTypeCardBoxShop; type++)
        this.adWrappers.set(type, new AdWrapper(type));
    const { eventMgr } = services;
    eventMgr.on(EVT.CS_GET_ADVERT_DATA_RSP, this.whenDataComes, this);
    eventMgr.on(EVT.CLAIM_ADVERT_AWARDS_RSP, this.whenClaimed, this);
    eventMgr.on(EVT.GAME_BACK_TO_FOREGROUND, this.whenShown, this);
    eventMgr.on(EVT.CARD_COLLECTION_OPEN, this.sendGetAdvertDataReq, this);
  }
  initialize(): void {
    if (PlatformConfig.ADVERT) this.sendGetAdvertDataReq();
  }
  private sendGetAdvertDataReq(): void {
    services.networkManager.send(CMD.CMD_GET_ADVERT_DATA_REQ, {});
  }

  getAdWrapper(type: AdvertType): AdWrapper | undefined {
    return this.adWrappers.get(type);
  }
  /**
   * True for any kind the server offers, even one that is used up or cooling down; `status` tells
   * whether it can be watched.
   */
  isAdAvailable(type: AdvertType): boolean {
    return !!this.getAdWrapper(type)?.data;
  }

  // ---- the server's record

  private whenDataComes(reply: GetAdvertDataRsp): void {
    if (!isRefused(reply)) this.takeData(reply);
  }
  private takeData({ Misc, Data }: Pick<GetAdvertDataRsp, 'Misc' | 'Data'>): void {
    const { eventMgr } = services;
    this.misc = Misc;
    // A kind missing from the new record must not keep its old offer. Setting null also stops its
    // countdown.
    for (const wrapper of this.adWrappers.values()) wrapper.data = null;
    for (const item of Data) {
      const wrapper = this.getAdWrapper(item.Type);
      if (!wrapper) {
        this.logger.warn('no such advert:', item.Type);
        continue;
      }
      wrapper.data = new AdData(item, Misc);
      // Kinds later in the list are still empty at this point, so a count across kinds is complete
      // only at the event after the loop.
      eventMgr.emit(EVT.AD_CHANGE, item.Type);
    }
    eventMgr.emit(EVT.AFTER_AD_DATA_UPDATED);
  }
  private whenShown({ passSec }: { passSec: number }): void {
    // Takes the time spent away off in one step: 300 seconds left after 120 away become 180, and
    // the wrapper stops at 0.
    if (passSec > 0) for (const wrapper of this.adWrappers.values()) wrapper.countDown(passSec);
  }

  // ---- claims

  /** Claims what a watched advert brings, or a ticket or diamonds pay for; tells whether the server agreed. */
  async sendClaimAdvertRewardsReq(type: AdvertType, options: AdvertOptions): Promise<boolean> {
    const { fromVec3, pageId = 0, BubbleValue, UnlockValue, CoolDownSec, UseDiamonds } = options;
    // Diamonds go before a ticket. `isSkipByTicket` was set by the wrapper at the start of this
    // same attempt.
    const UseAdvertTicket = !UseDiamonds && !!this.getAdWrapper(type)?.isSkipByTicket;
    this.from = fromVec3;
    const request = { Types: [type], UseAdvertTicket, BubbleValue, UnlockValue, CoolDownSec, UseDiamonds };
    const reply = await sendForTap(CMD.CMD_CLAIM_ADVERT_AWARDS_REQ, { ...request, PageID: Math.max(0, pageId) });
    // Without an answer it is unknown whether the server took the claim, so adverts, properties
    // and cached things are all fetched again.
    if (!reply) {
      this.logger.error('no answer to the claim of advert', type);
      this.sendGetAdvertDataReq();
      services.networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
      services.storeModule.sendGetCachedThing();
      return false;
    }
    if (isRefused(reply)) return false;
    if (reply.RewardProps.length) services.effectLayer?.playCommonRewardCS(reply);
    return true;
  }
  private async whenClaimed(reply: ClaimAdvertAwardsRsp): Promise<void> {
    if (isRefused(reply)) return;
    // The new record is taken only after the reward has been shown, so until then the views keep
    // the state from before the claim.
    await showAdvertReward(reply, this.from);
    this.takeData(reply);
  }

  // ---- offers

  /** The advert that can serve a thing on the board now: it opens it, or ends its cool-down. */
  checkAdvertForThing(thing: Thing): AdWrapper | null {
    const { misc } = this;
    if (services.dataManager.isGuide || !PlatformConfig.ADVERT || !misc) return null;
    const [type, isTooMuch] = kindFor(thing, misc);
    const wrapper = this.getAdWrapper(type);
    return wrapper && !isTooMuch && wrapper.status === AdState.READY_TO_PLAY ? wrapper : null;
  }

  /** Whether the player may still be asked to pay in place of an advert today; `count` uses up one of the times. */
  getPopOpen(count = true): boolean {
    // A ticket allows the offer without touching the count. Otherwise, with `count` left true, the
    // first call of a day stores 1, the second stores 2 and the third returns false.
    const { dataManager, storeManager, timeHolder } = services;
    if (dataManager.property.adTicket > 0) return true;
    const today = Formatter.formatDate(new Date(timeHolder.getTime()), 'yyyyMMdd');
    const { day, times } = storeManager.getItem<{ day: string; times: number }>('adPop2') ?? { day: '', times: 0 };
    if (day !== today) storeManager.setItem('adPop2', { day: today, times: 1 });
    else if (times >= OFFERS_A_DAY) return false;
    else if (count) storeManager.setItem('adPop2', { day, times: times + 1 });
    return true;
  }

  /**
   * Leaves the sprite as it is when the thing has no reward picture.
   */
  loadRewardSpriteFrameAsync(thingId: number, sprite: Sprite): void {
    const picture = thingRewardPicture(thingId);
    if (picture) sprite.frame = picture;
  }

  /** 1, 0 or -1, by the numbers between the dots. */
  compareVersion(a: string, b: string): number {
    // Compares numbers rather than text, so 2.0.10 is newer than 2.0.4. Missing parts count as 0,
    // which makes 2.0 equal to 2.0.0.
    const [left, right] = [a, b].map((version) => version.split('.').map((part) => Number.parseInt(part, 10)));
    for (let i = 0; i < Math.max(left!.length, right!.length); i++) {
      const difference = (left![i] ?? 0) - (right![i] ?? 0);
      if (difference) return Math.sign(difference);
    }
    return 0;
  }
}

/** The kind of advert that a thing takes, and whether the thing is worth more than adverts may give. */
function kindFor(thing: Thing, misc: AdvertMiscConfig): [type: AdvertType, isTooMuch: boolean] {
  // The lock is checked before the bubble, and whatever is neither falls to the cool-down. There a
  // ceiling of -1 means no limit, and 0 seconds are refused because nothing is left to end. With a
  // ceiling of 3600, a wait of 5400 is too long.
  const { activePrice, bubblePrice } = thing.attr;
  if (thing.isLock1) return [AdvertType.AdvertTypeUnlockThing, activePrice > misc.UnlockValueCeiling];
  if (thing.isBubble) return [AdvertType.AdvertTypeBubbleThing, bubblePrice > misc.BubbleValueCeiling];
  const { seconds } = coolDownOf(thing);
  const isTooLong = misc.CoolDownCeiling !== -1 && seconds > misc.CoolDownCeiling;
  return [AdvertType.AdvertTypeCoolDown, seconds <= 0 || isTooLong];
}
