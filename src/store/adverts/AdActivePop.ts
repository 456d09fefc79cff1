import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import { AdvertType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { CountDown } from '../../ui/progress/CountDown.ts';
import type { ProgressWithNum } from '../../ui/progress/ProgressWithNum.ts';
import { AdActiveElement } from './AdActiveElement.ts';
import type { AdActiveRewardItem } from './AdActiveRewardItem.ts';

const DAYS = 7;

/** The advert collection: what adverts bring today, and rewards for watching several. */
export class AdActivePop extends BasePop {
  static override readonly type = 'pop.AdActivePop';
  override _dType = DialogType.DG_AdvertCollection;
  awardItems: readonly AdActiveRewardItem[] = [];
  progress!: ProgressWithNum;
  /** one row */
  AdItem!: Prefab;
  time!: CountDown;
  content!: Node;
  awardContent: Node | null = null;

  protected override onLoad(): void {
    super.onLoad();
    this.time.init(TIME_TYPE.SECOND);
  }
  override onBeforeOpen(): void {
    const { adActiveModule, adManager } = services;
    this.time.set(adActiveModule.CD, () => this.close());
    for (const type of adActiveModule.adActives?.Sort ?? []) {
      const wrapper = adManager.getAdWrapper(type);
      if (!wrapper?.data?.item.LimitTimes || !isOffered(type)) continue;
      const row = this.content.add(this.AdItem.build()).getComponent(AdActiveElement)!;
      row.adWrapper = wrapper;
      row.init();
    }
    for (const step of adActiveModule.AdvertCollections) this.awardItems[step.Level - 1]?.init(step);
    this.showProgress();
    this.onEvent(EVT.AFTER_AD_DATA_UPDATED, this.refresh);
    this.onEvent(EVT.CS_GET_ADVERT_COLLECTION_RSP, this.refresh);
  }
  override onOpened(): void {
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_1003, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }

  private refresh(): void {
    this.showProgress();
    for (const row of this.content.children) row.getComponent(AdActiveElement)?.refresh();
    for (const step of services.adActiveModule.AdvertCollections) this.awardItems[step.Level - 1]?.refresh();
  }
  private showProgress(): void {
    const { adActives, AdvertCollections } = services.adActiveModule;
    this.progress.set(adActives?.Count ?? 0, AdvertCollections[2]?.Count);
  }
}

/** The sign-in reward can be had again only while there are such rewards. */
function isOffered(type: AdvertType): boolean {
  const { sevenGiftModule } = services;
  if (type !== AdvertType.AdvertTypeSignInReward) return !!type;
  return (
    !!sevenGiftModule.getSevenGiftsInfo() && sevenGiftModule.getProduceTime() > 0 && sevenGiftModule.progress < DAYS
  );
}
