import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import type { Node } from '../../engine/Node.ts';
import { GiftPackCategory } from '../../net/schema/configEnums.ts';
import { DailyGoodsType, MONEY_TYPE, PropertyType } from '../../net/schema/enums.ts';
import * as config from '../../net/schema/gen/config.ts';
import {
  GetDailyGoodsRsp,
  GetLimitedSaleRsp,
  GetQuickPayInfoRsp,
  ValuablesItem,
} from '../../net/schema/gen/gamesrv.ts';
import { fillAdverts } from '../adverts/sampleAdverts.ts';
import { sampleCards } from '../cards/vip_info.sample.ts';
import { storeTables } from '../tables.ts';
import { StorePop } from './StorePop.ts';

const { Diamond, Gold, AdvertTicket, Power } = PropertyType;
const THINGS = [301, 302, 303, 601, 602, 603];

const pack = (ID: number, Price: number, Type: PropertyType, Num: number) => ({
  ID,
  Price,
  Name: 'Garden',
  ImageURL: 'store/gift_garden',
  Category: GiftPackCategory.ShopCoinPack,
  Property: [{ Type, Num }],
});
const packs = [
  ...[50, 160, 330, 700, 1850, 4400].map((amount, i) => pack(2101 + i, [1, 3, 6, 12, 30, 68][i]!, Diamond, amount)),
  ...[150, 1000, 2200].map((amount, i) => pack(2201 + i, [1, 6, 12][i]!, Gold, amount)),
  ...[5, 35, 80].map((amount, i) => pack(2301 + i, [1, 6, 12][i]!, AdvertTicket, amount)),
];

function open(root: Node, index: number, left: number): void {
  const { storeModule, timeHolder } = services;
  fillAdverts();
  sampleCards(0, 12);
  services.energyModule.setQuickPayInfo(GetQuickPayInfoRsp.fromPartial({ Diamonds: 10, DiamondPowerCount: 60 }));
  const now = timeHolder.getTimeSec();
  const banner = { ...pack(2401, 6, Power, 200), Item: [{ ID: 603, Num: 2 }] };
  storeTables.GiftPack!(config.GiftPackConfigAry.fromPartial({ Ary: [...packs, banner] }));
  storeTables.BuyCoin!(
    config.BuyCoinConfigAry.fromPartial({ Ary: packs.map(({ ID }) => ({ ID, Order: (ID % 100) - 1 })) }),
  );
  const rows = THINGS.map((_, i) => ({ ID: i + 1, Frequency: 3, Count: 3, Time: 4, RefreshCost: 5 }));
  storeTables.LimitedSupply!(config.LimitedSupplyConfigAry.fromPartial({ Ary: rows }));
  storeTables.Valuables!(config.ValuablesConfigAry.fromPartial({ Ary: rows }));

  storeModule.goodsFirstBuyInfo = { 2101: true, 2106: true, 2202: true };
  storeModule.setBannerGiftPack(
    [1, 2].map((ID) => ({ ID, GiftPackID: 2401, StartTimeTS: now, EndTimeTS: now + 90_000 * ID, CountLeft: 1 })),
  );
  const Items = [{ ConfigID: 1, ThingID: 304, CountLeft: left, GainType: DailyGoodsType.DailyGoodsTypeFree }];
  storeModule.setDailyGoodData(GetDailyGoodsRsp.fromPartial({ LastRefreshTime: now + 30_000, Items }));
  const { MONEY_TYPE_GOLD, MONEY_TYPE_DIAMOND } = MONEY_TYPE;
  const goods = THINGS.map((ThingID, i) => ({
    ConfigID: i + 1,
    ThingID,
    Price: 8 * (i + 1),
    Type: i < 3 ? MONEY_TYPE_GOLD : MONEY_TYPE_DIAMOND,
    Bought: i % 3 < left ? i % 3 : 3,
    Count: left ? 0 : 3,
  }));
  storeModule.setLimitedSaleItems(GetLimitedSaleRsp.fromPartial({ LimitedSaleItems: goods, LastRefreshTime: now }));
  storeModule.setValuablesData(goods.map((good) => ValuablesItem.fromPartial(good)));
  root.getComponent(StorePop)!.onInit({ index });
}

const sample: Sample = (root) => open(root, 1, 1);
export default sample;

/** The lower end, where currencies are sold. */
export const currencies: Sample = (root) => open(root, 4, 1);

/** Nothing is left for today. */
export const soldOut: Sample = (root) => open(root, 1, 0);
