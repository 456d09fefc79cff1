import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import { platform } from '../../engine/platform.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { ClaimFloatGiftRewardRsp, GetFloatGiftInfoRsp } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { FloatGiftData, FloatGiftStatus } from './FloatGiftData.ts';

const { UNINITIALIZED, ACTIVATED, DEACTIVATED, FINISH } = FloatGiftStatus;
const STORED = 'floatGiftInfo';
/** seconds after which the first gift comes, at least, and by how many they vary */
const [EARLIEST, SPREAD] = [30, 60];

/** What a restart on the same day goes on with. */
interface Window {
  dateStr: string;
  endTime?: number;
  nextStartTime?: number;
}

const isWindow = (value: unknown): value is Window => typeof value === 'object' && value !== null;
const dateStr = () => new Date(services.timeHolder.getTime()).toLocaleDateString();
const now = () => services.timeHolder.getTimeSec();

/** The page of the event log for the view that is shown. */
export const floatGiftPage = (): number =>
  services.dataManager.curView === E_curView.Estate ? PAGE_TYPE.PAGE_TYPE_120 : PAGE_TYPE.PAGE_TYPE_100;

/** Lets a gift float by now and then, and claims it. */
export class FloatGiftModule extends Singleton<FloatGiftModule>() {
  readonly data = new FloatGiftData();
  private readonly logger = new Logger('FloatGiftModule');
  private unlockStar = 0;

  override _init(): void {
    const { eventMgr, timeManager } = services;
    timeManager.register(this, TIME_TYPE.SECOND);
    eventMgr.on(EVT.FIRST_ENTER_GAME, this.whenEntered, this, true);
    eventMgr.on(EVT.GET_FLOAT_GIFT_INFO_RSP, this.take, this);
    eventMgr.on(EVT.PROPERTY_UPDATED, this.whenRicher, this);
    eventMgr.on(EVT.FLOAT_GIFT_ENTRANCE_CLOSED, this.closeWindow, this);
    eventMgr.on(EVT.TRANSITION_COMPLETE, this.announce, this);
    eventMgr.on(EVT.VIP_STATUS_CHANGED, this.whenCardsChange, this);
  }

  get remainTime(): number {
    const left = this.data.endTime - services.timeHolder.getTime() / 1000;
    return this.data.status === ACTIVATED ? Math.max(0, Math.floor(left)) : 0;
  }
  get isActivated(): boolean {
    const { curView } = services.dataManager;
    return this.remainTime > 0 && curView !== E_curView.DJ && curView !== E_curView.RoleDress;
  }
  /** A month card may be bought, or run out, long after the server told of it. */
  private whenCardsChange(): void {
    this.data.isMothlyVIP = services.moduleManager.vipModule.vip30Info.isActivated;
  }
  private announce(): void {
    services.eventMgr.emit(EVT.FLOAT_GIFT_STATUS_CHANGED);
  }

  // ---- the server's information

  private async whenEntered(): Promise<void> {
    if (this.data.initialized) return;
    await TCContext.waitSeconds(EARLIEST + SPREAD * Math.random());
    this.fetch();
  }
  private whenRicher(type: PropertyType): void {
    if (type !== PropertyType.Star || this.data.initialized || !this.unlockStar) return;
    if (services.dataManager.property.star >= this.unlockStar) this.fetch();
  }
  fetch(): void {
    services.networkManager.send(CMD.CMD_GET_FLOAT_GIFT_INFO_REQ, {});
  }
  private take(reply: GetFloatGiftInfoRsp): void {
    const config = reply.Config;
    if (isRefused(reply) || !config) {
      this.logger.error('nothing is known of the floating gift');
      return;
    }
    this.unlockStar = reply.UnlockStar;
    if (reply.UnlockStar > services.dataManager.property.star) return;
    const { data } = this;
    Object.assign(data, {
      initialized: true,
      claimedTimes: reply.ClaimedTImes,
      claimLimit: config.MaxCount,
      isMothlyVIP: config.IsMothlyVIP === 1,
      rewards: config.Rewards,
      vipRewards: config.VIPRewards,
      displaySec: reply.DisplaySec,
      pullInterval: reply.PullInterval,
    });
    const { endTime = 0, nextStartTime = 0 } = this.stored;
    if (data.claimedTimes >= data.claimLimit) data.status = FINISH;
    else if (endTime > now()) this.resume({ status: ACTIVATED, endTime });
    else if (endTime && endTime + data.pullInterval > now())
      this.resume({ status: DEACTIVATED, nextStartTime: endTime + data.pullInterval });
    else if (nextStartTime > now()) this.resume({ status: DEACTIVATED, nextStartTime });
    else this.openWindow();
  }
  private resume(window: Partial<FloatGiftData>): void {
    Object.assign(this.data, window);
    this.announce();
  }

  // ---- windows

  /** Today's, if one was kept. */
  private get stored(): Partial<Window> {
    try {
      const found: unknown = JSON.parse(platform.storage.get(STORED) ?? 'null');
      return isWindow(found) && found.dateStr === dateStr() ? found : {};
    } catch (error) {
      this.logger.warn('the stored window is damaged', error);
      return {};
    }
  }
  private store(window: Omit<Window, 'dateStr'>): void {
    try {
      platform.storage.set(STORED, JSON.stringify({ dateStr: dateStr(), ...window }));
    } catch (error) {
      this.logger.error(error); // a full store costs only the schedule of a restart
    }
  }
  private openWindow(): void {
    const endTime = now() + this.data.displaySec;
    this.store({ endTime });
    this.resume({ status: ACTIVATED, endTime });
    AutoGenReportManger.genUserTrackReport(floatGiftPage(), USER_ACTION_TYPE.USER_ACTION_TYPE_16);
  }
  private closeWindow(): void {
    const nextStartTime = now() + this.data.pullInterval;
    this.store({ nextStartTime });
    this.resume({ status: DEACTIVATED, nextStartTime });
  }

  uniUpdate(): void {
    const { data } = this;
    const time = services.timeHolder.getTime() / 1000;
    if (data.status === UNINITIALIZED) return;
    if (data.status === ACTIVATED && time >= data.endTime) this.closeWindow();
    else if (data.status === DEACTIVATED && time >= data.nextStartTime) this.openWindow();
  }

  // ---- the claim

  /** The reply, or null when the line was lost for good. */
  async requestClaimReward(): Promise<ClaimFloatGiftRewardRsp | null> {
    const { data } = this;
    const reply = await sendForTap(CMD.CMD_CLAIM_FLOAT_GIFT_REWARD_REQ, {});
    if (!reply) {
      this.logger.error('no answer to the claim of the floating gift');
      return null;
    }
    if (isRefused(reply)) return reply;
    data.claimedTimes++;
    if (data.claimedTimes < data.claimLimit) this.closeWindow();
    else {
      data.status = FINISH;
      this.announce();
    }
    return reply;
  }
}
