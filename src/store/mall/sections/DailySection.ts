import { BaseComponent } from '../../../core/BaseComponent.ts';
import { EVT } from '../../../core/EVT.ts';
import { services } from '../../../core/services.ts';
import type { DailyGoodHandler } from '../cells/DailyGoodHandler.ts';
import type { RefreshTime } from '../RefreshTime.ts';

/** The free thing of the day. */
export class DailySection extends BaseComponent {
  static override readonly type = 'DailySection';
  good!: DailyGoodHandler;
  time!: RefreshTime;

  protected onLoad(): void {
    this.onEvent(EVT.STORE_DAILY_GOOD_RSP, this.refresh);
  }
  protected onEnable(): void {
    this.refresh();
  }
  private refresh(): void {
    const { DailyGoodData: data, sendGetDailyGoodsReq } = services.storeModule;
    if (!data?.dailyGoods[0]) return;
    this.good.initDailyGood(data.dailyGoods[0]);
    this.time.set(data.LastRefreshTime, sendGetDailyGoodsReq);
  }
}
