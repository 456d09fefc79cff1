import { EVT } from '../../core/EVT.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { CheckSigninRewardInfoRsp } from '../../net/schema/gen/gamesrv.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';

const DAYS = 7;

/** The sign-in: a reward for each of seven days, and the same again for an advert. */
export class SevenGiftModule extends Singleton<SevenGiftModule>() {
  /** whether the player has signed in today, or the popup has shown already */
  signed_in = true;
  private unlockStar = 0;
  private info: CheckSigninRewardInfoRsp | null = null;
  private days = 0;
  private adDays = 0;
  private isClaiming = false;

  override _init(): void {
    services.eventMgr.on(EVT.ESTATE_STAR_GROW_COMPLETE, this.whenStarsGrow, this);
  }
  private whenStarsGrow(): void {
    const { star } = services.dataManager.property;
    if (!this.isAvailable() && this.unlockStar > 0 && star >= this.unlockStar) this.sendGetSevenGiftsInfoReq();
  }

  // ---- its state

  /** how many days were claimed */
  get progress(): number {
    return this.days;
  }
  set progress(days: number) {
    this.days = days;
    services.eventMgr.emit(EVT.CHANGE_SEVEN_GIFT_BTN_STATE);
  }
  /** how many of them were claimed once more by an advert */
  get adProgress(): number {
    return this.adDays;
  }
  set adProgress(days: number) {
    this.adDays = days;
    services.eventMgr.emit(EVT.CHANGE_SEVEN_GIFT_BTN_STATE);
  }
  getSevenGiftsInfo(): CheckSigninRewardInfoRsp | null {
    return this.info;
  }

  setSevenGiftsInfo(info: CheckSigninRewardInfoRsp): void {
    const { eventMgr, timeHolder, timeManager } = services;
    this.unlockStar = info.UnlockStar;
    const runs = info.EndTime * 1000 > timeHolder.getTime();
    this.info = runs ? info : null;
    this.signed_in = !runs || info.Signed_In;
    this.progress = runs ? info.Progress : 0;
    this.adProgress = runs ? info.ADProgress : 0;
    if (!runs) {
      timeManager.unregister(this, TIME_TYPE.SECOND);
      return;
    }
    timeManager.register(this, TIME_TYPE.SECOND);
    eventMgr.emit(EVT.SEVEN_GIFT_STATUS_CHANGED);
  }
  /** Once a second while it runs. */
  uniUpdate(): void {
    const left = this.getProduceTime();
    if (left <= 0) services.eventMgr.emit(EVT.CHANGE_SEVEN_GIFT_BTN_STATE);
    if (left >= 0) return;
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
    this.sendGetSevenGiftsInfoReq(); // no new day has brought the next round yet
  }

  // ---- what can be claimed

  /** Seconds until it ends. */
  getProduceTime(): number {
    return (this.info?.EndTime ?? 0) - Math.ceil(services.timeHolder.getTime() / 1000);
  }
  isAvailable(): boolean {
    return !!this.info && this.getProduceTime() > 0 && (this.progress < DAYS || this.adProgress < DAYS);
  }
  private get hasSignedToday(): boolean {
    const day = (time: number) => new Date(time).toDateString();
    return day((this.info?.LastGetSignInRewardTime ?? 0) * 1000) === day(services.timeHolder.getTime());
  }
  isNormalGetSignReward(): boolean {
    return !!this.info && !this.hasSignedToday && this.progress < DAYS;
  }
  isADGetSignReward(): boolean {
    const isOffered = services.Env.PLATFORM !== 'Android';
    return isOffered && !!this.info && this.hasSignedToday && this.adProgress < this.progress;
  }
  IsGet(): boolean {
    return this.isNormalGetSignReward() || this.isADGetSignReward();
  }

  // ---- requests

  sendGetSevenGiftsInfoReq(): void {
    services.networkManager.send(CMD.CMD_CHECK_SIGNIN_REWARD_INFO_REQ, {});
  }
  async sendGetSevenGiftReq(IsAD: boolean): Promise<void> {
    if (this.isClaiming) return;
    this.isClaiming = true;
    const Progress = (IsAD ? this.adProgress : this.progress) + 1;
    await sendForTap(CMD.CMD_GET_SIGNIN_REWARD_V2_REQ, { Progress, IsAD });
    this.isClaiming = false;
  }
}
