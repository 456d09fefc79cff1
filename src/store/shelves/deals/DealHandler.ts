import { services } from '../../../core/services.ts';
import type { ExchangeShopGoodsRsp } from '../../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../../report/AutoGenReportManger.ts';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../../report/gen/codes.ts';
import type { RewardItem } from '../../../wallet/rewards/RewardItem.ts';
import { BaseGoodsHandler } from '../../purchases/BaseGoodsHandler.ts';

/** A deal of the main shop's shelves, which also stands outside the store. */
export abstract class DealHandler extends BaseGoodsHandler {
  /** its page in the event log */
  protected abstract readonly page: number;

  override start(): void {
    this.report(USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }
  /** Only what happens in a shop is told. */
  protected report(action: number): void {
    if (this.getStorePop())
      AutoGenReportManger.genUserTrackReport(this.page, action, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_10);
  }

  /** Gives the player what was bought, which flies out of the cells that showed it. */
  protected take({ CurrProps, RewardProps }: ExchangeShopGoodsRsp, cells: readonly RewardItem[]): void {
    services.dataManager.receiveUserPropChanged(CurrProps, RewardProps);
    this.flyOut(RewardProps, cells);
  }
}
