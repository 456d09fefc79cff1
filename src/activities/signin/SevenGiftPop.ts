import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { DialogType, SCENARIO } from '../../net/schema/configEnums.ts';
import { AdvertType } from '../../net/schema/enums.ts';
import type { GetSigninRewardV2Rsp } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import {
  ADVERT_STEP_TYPE,
  PAGE_TYPE,
  SCENE_TYPE,
  TRIGGER_TIME_TYPE,
  USER_ACTION_TYPE,
} from '../../report/gen/codes.ts';
import type { AdWrapper } from '../../store/adverts/AdWrapper.ts';
import { pressAdvert } from '../../store/adverts/pressAdvert.ts';
import type { RefreshTime } from '../../store/mall/RefreshTime.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { toast } from '../../ui/tips/toast.ts';
import { SevenAwardHandler } from './SevenAwardHandler.ts';

const DAYS = 7;
const { PAGE_TYPE_1001 } = PAGE_TYPE;
const { TRIGGER_TIME_TYPE_2, TRIGGER_TIME_TYPE_3 } = TRIGGER_TIME_TYPE;

const report = (action: number, trigger_time: number = TRIGGER_TIME_TYPE_3) =>
  AutoGenReportManger.genUserTrackReport(PAGE_TYPE_1001, action, trigger_time);

/** The sign-in's seven days. */
export class SevenGiftPop extends BasePop {
  static override readonly type = 'SevenGiftPop';
  override _dType = DialogType.DG_Seven_Gift;
  getAwardBtn!: ButtonFixed;
  /** its children are the days */
  awardGrid!: Node;
  time!: RefreshTime;
  nextTime!: RefreshTime;
  getAwardByAdBtn!: ButtonFixed;
  advertType = AdvertType.AdvertTypeNone;
  private wrapper: AdWrapper | undefined;
  private isAdvertReported = false;

  protected override onLoad(): void {
    super.onLoad();
    this.getAwardBtn.node.on('click', this.claim, this);
    this.getAwardByAdBtn.node.on('click', this.claimByAdvert, this);
    this.onEvent(EVT.CHANGE_SEVEN_GIFT_BTN_STATE, this.showButtons);
    this.onEvent(EVT.SEVEN_GIFT_STATUS_CHANGED, this.showDays);
    this.onEvent(EVT.GET_SEVEN_GIFT_RSP, this.showClaimed);
  }

  override onBeforeOpen(): void {
    const { adManager, sevenGiftModule } = services;
    sevenGiftModule.signed_in = true;
    this.wrapper = adManager.getAdWrapper(this.advertType);
    this.isAdvertReported = false;
    this.showDays();
    this.showButtons();
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    report(
      USER_ACTION_TYPE.USER_ACTION_TYPE_4,
      this._senario === SCENARIO.INVALID ? TRIGGER_TIME_TYPE_3 : TRIGGER_TIME_TYPE_2,
    );
  }

  private get days(): SevenAwardHandler[] {
    return this.awardGrid.children.map((day) => day.getComponent(SevenAwardHandler)!);
  }
  private showDays(): void {
    const info = services.sevenGiftModule.getSevenGiftsInfo();
    if (!info) return;
    for (const [i, day] of this.days.entries()) if (info.SignInReward[i]) day.fill(info.SignInReward[i]);
    this.time.set(info.EndTime, () => {
      this.close();
      services.eventMgr.emit(EVT.CHANGE_SEVEN_GIFT_BTN_STATE);
    });
  }

  private showButtons(): void {
    const { sevenGiftModule, timeHolder } = services;
    const isNormal = sevenGiftModule.isNormalGetSignReward();
    const isByAdvert = !isNormal && sevenGiftModule.isADGetSignReward();
    this.getAwardBtn.node.active = !isByAdvert;
    this.getAwardBtn.node.getComponent(ButtonHelperCanGray)!.setInteractable(isNormal);
    this.getAwardByAdBtn.node.active = isByAdvert;
    if (isByAdvert && !this.isAdvertReported) {
      this.isAdvertReported = true;
      AutoGenReportManger.advertReport(SCENE_TYPE.SCENE_TYPE_2001, ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_1, PAGE_TYPE_1001);
    }

    const next = timeHolder.getTimeSec() + Formatter.getTimeToRefreshByS();
    const isOver = sevenGiftModule.progress >= DAYS || (sevenGiftModule.getSevenGiftsInfo()?.EndTime ?? 0) <= next;
    this.nextTime.node.active = !isNormal && !isByAdvert && !isOver;
    this.nextTime.set(next, () => sevenGiftModule.sendGetSevenGiftsInfoReq());
  }

  // ---- claims

  private claim(): void {
    services.sevenGiftModule.sendGetSevenGiftReq(false);
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_1);
  }
  private claimByAdvert(): void {
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_9);
    pressAdvert(this.getAwardByAdBtn.node, this.wrapper, (UseDiamonds) => this.watch(UseDiamonds));
  }
  private async watch(UseDiamonds: boolean): Promise<void> {
    const fromVec3 = services.effectLayer!.node.toLocal(this.node.worldPosition);
    const sceneType = SCENE_TYPE.SCENE_TYPE_2001;
    const isClaimed = await this.wrapper!.playRewardedAdvertAndClaimAsync({ fromVec3, sceneType, UseDiamonds });
    if (isClaimed) await services.sevenGiftModule.sendGetSevenGiftReq(true);
    else toast(i18nKeys.AD_GET_REWARD_FAIL_MSG);
  }

  private showClaimed(reply: GetSigninRewardV2Rsp): void {
    const { progress } = services.sevenGiftModule;
    for (const day of this.days) day.refresh();
    if (this.node.activeInTree) this.days[progress - 1]?.playGain(reply); // once closed, it's kept and still listens
  }
}
