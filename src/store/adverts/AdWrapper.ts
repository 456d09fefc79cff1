import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import type { Point } from '../../engine/math.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { AdvertType, LimitedSaleRefreshType } from '../../net/schema/enums.ts';
import type { AdvertDataItem, AdvertMiscConfig } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { ADVERT_STEP_TYPE, SCENE_TYPE } from '../../report/gen/codes.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import { AdConfig } from './AdConfig.ts';
import { AdState } from './AdState.ts';
import { RewardedAdInstanceManager } from './RewardedAdInstanceManager.ts';

export interface AdvertOptions {
  /** where the reward comes from, on the effect layer */
  fromVec3?: Point;
  sceneType?: number;
  pageId?: number;
  /** pays in place of the video */
  UseDiamonds?: boolean;
  // what the advert spares the player on the board
  BubbleValue?: number;
  UnlockValue?: number;
  CoolDownSec?: number;
}

/** The server's record of a kind of advert for this day. */
export class AdData {
  /** seconds until the next one */
  cdTimeSec: number;
  /** the whole second that was announced last */
  lastCdSec = -1;

  constructor(
    readonly item: AdvertDataItem,
    readonly misc: AdvertMiscConfig | undefined,
  ) {
    const next = Number(item.LastClaim) + Number(item.CoolDownSec);
    this.cdTimeSec = Math.max(0, next - services.timeHolder.getTimeSec());
  }
}

const MERGE_KINDS = [AdvertType.AdvertTypeCoolDown, AdvertType.AdvertTypeBubbleThing, AdvertType.AdvertTypeUnlockThing];
/** how many seconds a watched advert waits for the line: longer than most gaps, since the player has paid with his time */
const PATIENCE = 180;

/** One kind of advert: whether it can be watched now, and how one is watched and claimed. */
export class AdWrapper {
  readonly advertTypeName: string;
  readonly adUnitId: string | undefined;
  /** the last one was claimed by ticket */
  isSkipByTicket = false;
  /** one that a button began hasn't brought its reward yet */
  isUnderWay = false;
  private isPlaying = false;
  private _data: AdData | null = null;
  private readonly logger: Logger;

  constructor(readonly adType: AdvertType) {
    this.advertTypeName = AdvertType[adType];
    this.adUnitId = AdConfig[adType];
    this.logger = new Logger(`AdWrapper ${this.advertTypeName}`);
  }

  get data(): AdData | null {
    return this._data;
  }
  set data(data: AdData | null) {
    this._data = data;
    if (data && data.cdTimeSec > 0) TCContext.scheduleUpdate(this.countDown);
    else TCContext.unscheduleUpdate(this.countDown);
  }
  readonly countDown = (seconds: number): void => {
    const { data } = this;
    if (data && data.cdTimeSec > 0) {
      data.cdTimeSec = Math.max(0, data.cdTimeSec - seconds);
      const shown = Math.round(data.cdTimeSec);
      if (data.cdTimeSec === 0 || shown !== data.lastCdSec) {
        data.lastCdSec = shown;
        services.eventMgr.emit(EVT.AD_CHANGE, this.adType);
      }
    }
    if (!data || data.cdTimeSec === 0) TCContext.unscheduleUpdate(this.countDown);
  };

  get status(): AdState {
    const { data } = this;
    if (!data) return AdState.NOT_AVAILABLE;
    const { ClaimedTimes, LimitTimes } = data.item;
    if (ClaimedTimes >= LimitTimes || this.isMergeTotalReached(data)) return AdState.OUT_OF_TIMES;
    if (data.cdTimeSec > 0) return AdState.IN_CD;
    const { isLoadedInstanceAvailable } = RewardedAdInstanceManager.Instance;
    return isLoadedInstanceAvailable ? AdState.READY_TO_PLAY : AdState.AD_LOADING;
  }
  /** Adverts for things on the board also share one limit. */
  private isMergeTotalReached({ misc }: AdData): boolean {
    const total = misc?.MergeAdvertDailyTotalTimes ?? -1;
    if (total === -1 || !MERGE_KINDS.includes(this.adType)) return false;
    const claimed = MERGE_KINDS.map((type) => services.adManager.getAdWrapper(type)?.data?.item.ClaimedTimes ?? 0);
    return claimed.reduce((sum, times) => sum + times, 0) >= total;
  }

  isSkipAd(): boolean {
    return !!this.data && this.isSkipByTicket;
  }

  /**
   * Plays a video, or uses a ticket or diamonds, and claims what it brings. Tells whether that was claimed. Until then a
   * second tap does nothing, or it would use up another ticket.
   */
  async playRewardedAdvertAndClaimAsync(options: AdvertOptions): Promise<boolean> {
    let isClaimed = false;
    if (!this.isPlaying) {
      this.isPlaying = true;
      try {
        isClaimed = await this.playAndClaim(options);
      } finally {
        this.isPlaying = false;
      }
    }
    // the price was taken on this side already
    if (!isClaimed && options.UseDiamonds) services.networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
    return isClaimed;
  }
  private async playAndClaim(options: AdvertOptions): Promise<boolean> {
    const [scene, page] = reportCodes(options);
    this.reportOnClick(scene, page);
    this.isSkipByTicket = services.dataManager.property.adTicket > 0;
    const isWatched = options.UseDiamonds || (await this.playRewardedAdAsync(scene, page));
    if (!isWatched || !(await this.claimWhenConnected(options))) return false;
    if (this.adType === AdvertType.AdvertTypeLimitedSale)
      services.storeModule.sendRefreshLimitedSaleReq(LimitedSaleRefreshType.LimitedSaleRefreshTypeAD);
    if (!this.isSkipAd()) this.reportOnEnd(scene, page);
    services.adActiveModule.sendGetAdvertCollectionReq();
    return true;
  }
  private async claimWhenConnected(options: AdvertOptions): Promise<boolean> {
    if (await tellWhenSlow(this.connected())) return services.adManager.sendClaimAdvertRewardsReq(this.adType, options);
    this.logger.warn('no connection, so nothing is claimed');
    return false;
  }
  private async connected(): Promise<true | null> {
    for (let i = 0; i < PATIENCE; i++) {
      if (services.networkManager.isOpen()) return true;
      await TCContext.waitSeconds(1);
    }
    return null;
  }

  /** Tells whether the player has watched a video to its end, or has a ticket for it. */
  async playRewardedAdAsync(scene: number, page: number): Promise<boolean> {
    if (this.isSkipAd()) return true;
    const pool = RewardedAdInstanceManager.Instance;
    const video = pool.isLoadedInstanceAvailable && pool.retrieveLoadedInstance();
    if (!video) return false;
    AutoGenReportManger.advertReport(scene, ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_3, page);
    return video.play();
  }

  // ---- reports

  reportOnShow(_scene = 0, _page = 0): boolean {
    return true;
  }
  reportOnClick(scene: number, page: number): boolean {
    AutoGenReportManger.advertReport(scene, ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_2, page);
    return true;
  }
  reportOnEnd(scene: number, page: number): boolean {
    AutoGenReportManger.advertReport(scene, ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_4, page);
    return true;
  }
  reportOnHide(_scene = 0, _page = 0): boolean {
    return true;
  }
  reportOnFailed(_scene = 0, _page = 0): boolean {
    return true;
  }
}

function reportCodes(options: AdvertOptions): [scene: number, page: number] {
  const { sceneType, pageId = 0, BubbleValue, UnlockValue, CoolDownSec } = options;
  if (sceneType !== undefined) return [sceneType, pageId];
  if (BubbleValue !== undefined) return [SCENE_TYPE.SCENE_TYPE_503, 0];
  if (UnlockValue !== undefined) return [SCENE_TYPE.SCENE_TYPE_504, 0];
  return [CoolDownSec === undefined ? 0 : SCENE_TYPE.SCENE_TYPE_502, 0];
}
