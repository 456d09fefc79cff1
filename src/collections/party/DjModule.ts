import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { sharedSynchronize } from '../../core/sharedSynchronize.ts';
import { platform } from '../../engine/platform.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { KTVBoxInfo, KTVUserInfo, KtvBoxRewardRsp } from '../../net/schema/gen/gamesrv.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';

import type { DjView } from './DjView.ts';

/** how often the gift pack was opened from the dance floor today */
export const DJ_GIFT_PACK_POP_KEY = 'dj_gift_pack_pop_open';

/** The dance party: whether it is open, who dances, its box and its gift pack. */
export class DjModule extends Singleton<DjModule>() {
  private isStarted = false;
  summaryLoaded = false;
  detailLoaded = false;
  isFinishNewbie = false;
  giftPackId = 0;
  unlockStar = 99_999;
  userList: readonly KTVUserInfo[] | null = null;
  boxInfo: KTVBoxInfo | null = null;
  /** when that came, in milliseconds of the device's clock */
  boxInfoTime = -1;
  hasBuyGiftPack = false;

  /** its scene, once that has loaded */
  view: DjView | null = null;

  private static get isPlanned(): boolean {
    return PlatformConfig.ROLE_DRESS && !services.dataManager.audit;
  }
  static get isAvailable(): boolean {
    return DjModule.isPlanned && DjModule.Instance.summaryLoaded && DjModule.Instance.hasStars;
  }
  private get hasStars(): boolean {
    return services.dataManager.property.star >= this.unlockStar;
  }

  /** With the player's record, which may come more than once. */
  initialize(): void {
    if (this.isStarted || !DjModule.isPlanned) return;
    this.isStarted = true;
    services.moduleManager.dailyTimes.register(DJ_GIFT_PACK_POP_KEY);
    this.loadSummary();
  }

  // ---- requests

  loadSummary = (): Promise<boolean> =>
    sharedSynchronize('dj:load_summary', async () => {
      const [isSuccess, reply] = await services.networkManager.sendReceive({
        requestCMD: CMD.CMD_KTV_ACTIVITY_INFO_REQ,
        requestBody: {},
        retryTimes: 3,
      });
      if (!isSuccess) return false;
      this.summaryLoaded = true;
      this.isFinishNewbie = reply.IsFinishNewbie;
      this.giftPackId = reply.GiftPackId;
      this.unlockStar = reply.UnlockStar;
      services.eventMgr.emit(EVT.DJ_SUMMARY_LOADED);
      return true;
    });

  loadDetail = (): Promise<boolean> =>
    sharedSynchronize('dj:load_detail', async () => {
      const [isSuccess, reply] = await services.networkManager.sendReceive({
        requestCMD: CMD.CMD_KTV_DETAIL_REQ,
        requestBody: {},
        retryTimes: 3,
      });
      if (!isSuccess) return false;
      this.detailLoaded = true;
      this.userList = reply.UserList;
      this.takeBox(reply.BoxInfo);
      this.hasBuyGiftPack = reply.HasBuyGiftPack;
      return true;
    });

  finishNewbie = (): Promise<boolean> =>
    sharedSynchronize('dj:finish_newbie', async () => {
      this.isFinishNewbie = true;
      const [isSuccess] = await services.networkManager.sendReceive({
        requestCMD: CMD.CMD_KTV_FINISH_NEWBIE_REQ,
        requestBody: {},
        retryTimes: 10,
      });
      this.isFinishNewbie = isSuccess;
      if (isSuccess) services.eventMgr.emit(EVT.DJ_NEWBIE_FINISHED);
      return isSuccess;
    });

  claimBoxReward = (): Promise<[isSuccess: boolean, reply: KtvBoxRewardRsp | null]> =>
    sharedSynchronize('dj:claim_box_reward', async () => {
      const [isSuccess, reply] = await services.networkManager.sendReceive({
        requestCMD: CMD.CMD_KTV_BOX_REWARD_REQ,
        requestBody: {},
        retryTimes: 3,
      });
      if (isSuccess) {
        this.takeBox(reply.BoxInfo);
        return [true, reply];
      }
      reloadPossessions(); // it may have been paid
      this.loadDetail();
      return [false, null];
    });

  private takeBox(box: KTVBoxInfo | undefined): void {
    this.boxInfo = box ?? null;
    this.boxInfoTime = platform.now();
  }
  /** Seconds until the box can be opened; -1 while there is none. */
  get boxRemainTime(): number {
    if (!this.boxInfo) return -1;
    return Math.max(0, this.boxInfo.BoxLeftTime - (platform.now() - this.boxInfoTime) / 1000);
  }
}
