import { endTutorialStep } from '../../board/guide/tutorial.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { Progress } from '../../engine/ui/Progress.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { LocalizedLabel } from '../../ui/LocalizedLabel.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { MakeUpRewardItem } from '../../wallet/rewards/MakeUpRewardItem.ts';
import type { StarProgressIndicator } from './StarProgressIndicator.ts';

interface Gain {
  FromStar?: number;
  ToStar?: number;
}

/** What the next stars bring; after a gain the reached chests open here. */
export class StarLevelUpPop extends BasePop {
  static override readonly type = 'StarLevelUpPop';
  progress!: Progress;
  count!: Label;
  getRewardBtn!: Button;
  goEstateBtn!: Button;
  goEstateCaption!: LocalizedLabel;
  growth_fund_btn!: Button;
  growth_fund_red!: Node;
  starProgressIndicator!: StarProgressIndicator;
  rewards: readonly MakeUpRewardItem[] = [];
  /** ends when the chests that were reached are empty */
  claimed: Promise<void> = Promise.resolve();

  protected override onLoad(): void {
    super.onLoad();
    const updateStage = () => {
      if (services.dataManager.isInitReady()) services.propertyUI?.updateNextStarStage();
    };
    for (const event of [EVT.CS_USERINFO_UPDATED, EVT.AFTER_TABLE_READ, EVT.CS_GET_STAR_REWARD] as const)
      this.onEvent(event, updateStage);
    this.onEvent(EVT.GROWTH_FUND_RED_DOT_UPDATE, this.refreshFund);
    this.onEvent(EVT.GROWTH_FUND_INFO_UPDATE, this.refreshFund);
    this.onEvent(EVT.REFRESH_NEXT_STAR_AWARD, this.refresh);
    this.getRewardBtn.node.on('click', this.sendGetReward, this);
    this.goEstateBtn.node.on('click', this.goEstate, this);
    this.growth_fund_btn.node.on('click', this.openFund, this);
    this.refreshFund();
  }
  private get isAtEstate(): boolean {
    return services.dataManager.curView === E_curView.Estate;
  }

  override onInit(data?: (PopupOpenData & Gain) | null): void {
    super.onInit(data);
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_125, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
    this.goEstateCaption.key = this.isAtEstate ? i18nKeys.STAR_LEVEL_UP_ON : i18nKeys.STAR_LEVEL_UP_GO_ESTATE;
    this.refresh();
    const { FromStar, ToStar } = data ?? {};
    if (FromStar !== undefined && ToStar !== undefined)
      this.claimed = this.starProgressIndicator.tweenStarNum(FromStar, ToStar);
    else this.starProgressIndicator.initialize();
  }

  private refresh(): void {
    this.refreshAward();
    this.refreshProgress();
  }
  refreshAward(): void {
    const things = services.dataManager.nextStarAward?.Thing ?? [];
    for (const [i, cell] of this.rewards.entries()) {
      const thing = things[i];
      cell.node.active = !!thing;
      if (thing) cell.setThing(thing.ID, thing.Num, true);
    }
  }
  refreshProgress(): void {
    const { nextStarAward, property } = services.dataManager;
    const stage = nextStarAward?.StarStage ?? property.star;
    this.count.text = `${property.star}/${stage}`;
    this.progress.progress = stage ? property.star / stage : 1;
    const isReached = !!nextStarAward && property.star >= stage;
    this.getRewardBtn.node.active = isReached;
    this.goEstateBtn.node.active = !isReached;
  }
  private refreshFund(): void {
    const { growthFundModule } = services.moduleManager;
    this.growth_fund_btn.node.active = growthFundModule?.isAvailable ?? false;
    this.growth_fund_red.active = growthFundModule?.isRedDot ?? false;
  }

  sendGetReward(): void {
    endTutorialStep();
    this.starProgressIndicator._onBtnStarClicked();
  }
  goEstate(): void {
    if (!this.isAtEstate) services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
    this.close();
  }
  private openFund(): void {
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_125, USER_ACTION_TYPE.USER_ACTION_TYPE_308);
    services.popupManager?.open(PopupId.GROWTH_FUND_POP);
    this.close();
  }
}
