import { EVT } from '../../../core/EVT.ts';
import { services } from '../../../core/services.ts';
import type { Node } from '../../../engine/Node.ts';
import { DialogType } from '../../../net/schema/configEnums.ts';
import { AdvertType } from '../../../net/schema/enums.ts';
import { BasePop } from '../../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../../ui/popups/PopupOpenOptions.ts';
import { TimeDown } from '../../../ui/progress/TimeDown.ts';
import { AdState } from '../../adverts/AdState.ts';
import { DailyGoodHandler } from '../../mall/cells/DailyGoodHandler.ts';
import { secondsToRefresh } from './secondsToRefresh.ts';

/** What is free today, which shows itself once a day. */
export class ShopSimplePop extends BasePop {
  static override readonly type = 'pop.ShopSimplePop';
  override _dType = DialogType.DG_Shelf_Special;
  /** the cell of the daily gift */
  daily_free_temp_0!: Node;
  daily_time!: Node;
  /** all of the daily gift, hidden until there is one */
  dailyNode!: Node;

  protected override onLoad(): void {
    super.onLoad();
    this.onEvent(EVT.STORE_DAILY_GOOD_RSP, this.showDaily);
    this.onEvent(EVT.GAME_BACK_TO_FOREGROUND, this.showDaily);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { adManager, dataManager, storeModule } = services;
    storeModule.sendGetDailyGoodsReq();
    const box = adManager.getAdWrapper(AdvertType.AdvertTypeDailyBox)?.status ?? AdState.NOT_AVAILABLE;
    if (box > AdState.OUT_OF_TIMES || dataManager.shopDailyData.CountLeft > 0) this.dailyNode.active = true;
  }

  private showDaily(): void {
    const { DailyGoodData: data, sendGetDailyGoodsReq } = services.storeModule;
    const good = data?.dailyGoods[0];
    if (!good) return;
    this.daily_free_temp_0.getComponent(DailyGoodHandler)!.initDailyGood(good);
    if (good.CountLeft > 0) this.dailyNode.active = true;
    this.daily_time.getComponent(TimeDown)!.initTime(secondsToRefresh(data.LastRefreshTime), 1, sendGetDailyGoodsReq);
  }
}
