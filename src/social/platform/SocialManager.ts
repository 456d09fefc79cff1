import { mayAnnounce } from '../../activities/shared/mayAnnounce.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import type { MiniGameHost } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { GetInviteRewardV2Rsp, GetUserInviteStatusV2Rsp, InviteConfigV2 } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { SHARE_STEP_TYPE } from '../../report/gen/codes.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TipsParam } from '../../ui/popups/TipsParam.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { toast } from '../../ui/tips/toast.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';
import { FRIENDS, isAllowed, type UserInfoAnswer, userInfo } from './authorization.ts';
import { writeFriendRecord } from './friendRecord.ts';
import { LaunchLinks } from './LaunchLinks.ts';
import { menuShare, shareOf } from './shares.ts';

const POP_OPEN = 'invite_pop_open';
/** seconds */
const SHARE_LOCK = 1;
const STATUS_WAIT = 10;

type Answer = (ok: boolean, result?: unknown) => void;

/** What the game does among friends: the mini-game runtime's shares, links and permissions, and the invitations. */
export class SocialManager extends BaseComponent {
  static override readonly type = 'game.SocialManager';
  inviteConfigs: InviteConfigV2[] = [];
  /** players who came by the player's invitation */
  currInviteNum = 0;
  /** ids of the rewards claimed */
  alreadyGetRewards: number[] = [];
  /** null without the runtime */
  private host: MiniGameHost | null = null;
  private isLoaded = false;
  private isLoading = false;
  private isClaiming = false;
  private isShareLocked = false;

  static get instance(): SocialManager {
    return TCContext.singletonComponent(SocialManager);
  }

  protected onLoad(): void {
    services.moduleManager.dailyTimes?.register(POP_OPEN);
    this.onEvent(EVT.GET_USER_INVITE_STATUS_RSP, this.takeStatus);
    this.onEvent(EVT.ESTATE_STAR_GROW_COMPLETE, this.whenStarsGrow);
    const { host } = platform;
    if (!host) return;
    this.host = host;
    const write = () => void writeFriendRecord(host);
    this.onEvent(EVT.CS_USERINFO_UPDATED, write);
    this.onEvent(EVT.PROPERTY_UPDATED, (type) => {
      if (type === PropertyType.Star) write();
    });
    this.onEvent(EVT.ESTATE_TASK_COMPLETE, write);
    new LaunchLinks(host);
    write();
  }

  /** Once a run, when the player's record is there. */
  initialize(): void {
    this.loadInviteActInfo();
    this.resetShareAppMessage();
    this.host?.onInteractiveStorageModify?.((key) => {
      const jigsaw = services.gameManager?.jigsawModule;
      if (jigsaw?.isOpen) jigsaw.onInteractiveStorageModified(key);
    });
  }

  // ---- shares

  /** What the runtime's own menu shares. */
  resetShareAppMessage(): void {
    this.host?.onShareRequest?.(menuShare);
  }
  /**
   * Lets the player send friends a link; only the runtime can.
   * @param activity,item the jigsaw's activity, and the number of the piece asked for
   */
  shareAppMessage(kind: string, activity = '', item = 0): void {
    if (!this.host) toast(i18nKeys.INVITE_NO_SHARE_MSG);
    if (!this.host || this.isShareLocked) return;
    this.isShareLocked = true;
    platform.after(SHARE_LOCK * 1000, () => {
      this.isShareLocked = false;
    });
    const { scene, ...message } = shareOf(kind, activity, item);
    this.logger.info('share', kind);
    this.host.shareAppMessage?.(message);
    AutoGenReportManger.userShareActionReport(SHARE_STEP_TYPE.SHARE_STEP_TYPE_1, scene);
  }

  // ---- permissions

  /** Who the player is outside the game. @param asks the player is asked when he hasn't allowed it */
  async checkAndAuthUserInfoAsync(asks: boolean): Promise<UserInfoAnswer> {
    try {
      return await userInfo(this.host, asks);
    } catch (error) {
      return [false, error];
    }
  }
  checkAndAuthUserInfoEx(asks: boolean, answer: Answer): void {
    this.checkAndAuthUserInfoAsync(asks).then((given) => answer(...given));
  }
  checkAndAuthUserInfo(answer: Answer): void {
    this.checkAndAuthUserInfoEx(true, answer);
  }

  /** Whether the player allows something. @param reason why he should, on the way to the settings page */
  async checkAuthSettingAsync(scope = '', authorises = false, offersSettings = false, reason = ''): Promise<boolean> {
    try {
      return await isAllowed(this.host, scope || FRIENDS, { authorises, offersSettings, reason });
    } catch (error) {
      this.logger.error('permission', scope, error);
      return false;
    }
  }
  checkAuthSetting(
    scope: string,
    authorises: boolean,
    offersSettings: boolean,
    answer: (isAllowed: boolean) => void,
    reason = '',
  ): void {
    this.checkAuthSettingAsync(scope, authorises, offersSettings, reason).then(answer);
  }

  // ---- invitations

  /** whether rewards are left to earn */
  get isOnline(): boolean {
    return this.isLoaded && this.alreadyGetRewards.length < this.inviteConfigs.length;
  }
  /** how many rewards wait to be claimed */
  get canClaimedReward(): number {
    const isWaiting = ({ ID, InviteNum }: InviteConfigV2) =>
      this.currInviteNum >= InviteNum && !this.alreadyGetRewards.includes(ID);
    return this.inviteConfigs.filter(isWaiting).length;
  }
  /** whether the welfare centre offers them */
  isBtnAvailable(): boolean {
    return this.isOnline;
  }
  /** whether their popup may open by itself now; a yes counts, and there is one a day */
  isPopAvailable(): boolean {
    return PlatformConfig.INVITE && mayAnnounce(POP_OPEN, () => this.isOnline, 1);
  }

  /** The server alone knows how many open them. */
  private whenStarsGrow(): void {
    if (!this.inviteConfigs.length) this.loadInviteActInfo();
  }
  async loadInviteActInfo(): Promise<void> {
    if (this.isLoading) return;
    this.isLoading = true;
    services.networkManager.send(CMD.CMD_GET_USER_INVITE_STATUS_V2_REQ, {});
    try {
      await services.eventMgr.waitForEventAsync(EVT.GET_USER_INVITE_STATUS_RSP, STATUS_WAIT);
    } catch (error) {
      this.logger.warn('no invite status', error);
    }
    this.isLoading = false;
  }
  private takeStatus(reply: GetUserInviteStatusV2Rsp): void {
    if (isRefused(reply)) return;
    this.inviteConfigs = reply.Config;
    this.currInviteNum = reply.CurrInviteNum;
    this.alreadyGetRewards = reply.AlreadyGetRewards;
    this.isLoaded = true;
    services.eventMgr.emit(EVT.INVITE_SHOW, this.isOnline);
  }

  async claimRewards(id: number): Promise<void> {
    if (this.isClaiming) {
      toast(i18nKeys.INVITE_CLAIMING_MSG);
      return;
    }
    this.isClaiming = true;
    const reply = await sendForTap(CMD.CMD_GET_INVITE_REWARD_V2_REQ, { RewardID: id });
    const isPaid = reply && !isRefused(reply);
    if (!isPaid) reloadPossessions(); // it may have been paid before, by a reply that got lost
    this.loadInviteActInfo();
    try {
      if (isPaid) await this.present(reply);
    } finally {
      this.isClaiming = false;
    }
  }
  private async present(reply: GetInviteRewardV2Rsp): Promise<void> {
    await services.effectLayer?.playCommonRewardCS(reply);
    if (this.isOnline) return;
    const param: TipsParam = [
      i18n.t(i18nKeys.COMMON_HINT_TITLE),
      { type: 2, tip: i18n.t(i18nKeys.INVITE_ALL_DONE_MSG) },
      { active: false },
      { active: true, name: i18n.t(i18nKeys.COMMON_CONFIRM), func: () => {} },
    ];
    services.popupManager?.open(PopupId.REFRESH_CONFIRM, { data: { param } });
  }
}
