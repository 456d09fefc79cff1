import { Component } from '../engine/Component.ts';
import { AutoGenReportManger } from './AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from './gen/codes.ts';

/** The kinds of goods that the store's pages show. */
export enum E_storeGood {
  None,
  vip,
  cardBox,
  limitedSale,
  valuables,
}

const PAGES: { [goods in E_storeGood]?: number } = {
  [E_storeGood.cardBox]: PAGE_TYPE.PAGE_TYPE_113,
  [E_storeGood.limitedSale]: PAGE_TYPE.PAGE_TYPE_114,
  [E_storeGood.valuables]: PAGE_TYPE.PAGE_TYPE_115,
};

/** Reports a page of the store each time it is shown. */
export class StoreGoodsReport extends Component {
  static override readonly type = 'StoreGoodsReport';
  goods = E_storeGood.None;

  protected onEnable(): void {
    const page = PAGES[this.goods] ?? PAGE_TYPE.PAGE_TYPE_0;
    AutoGenReportManger.genUserTrackReport(page, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }
}
