import { EVT } from '../../../core/EVT.ts';
import { services } from '../../../core/services.ts';
import type { Sample } from '../../../devtools/page/Sample.ts';
import { AdvertType, DailyGoodsType, ShopShelfType } from '../../../net/schema/enums.ts';
import { AdvertDataItem, DailyGoodsInfoItem } from '../../../net/schema/gen/gamesrv.ts';
import { fillThings, sampleRewards } from '../../../wallet/rewards/sampleRewards.ts';
import { AdData } from '../../adverts/AdWrapper.ts';
import { sampleGoods } from '../sampleGoods.ts';

const show =
  (CountLeft: number): Sample =>
  () => {
    fillThings();
    const { adManager, dataManager, eventMgr, storeModule, timeHolder } = services;
    const advert = AdvertDataItem.fromPartial({ Type: AdvertType.AdvertTypeShopSpecial, LimitTimes: 1 });
    adManager.getAdWrapper(AdvertType.AdvertTypeShopSpecial)!.data = new AdData(advert, undefined);
    const Props = sampleRewards.slice(1, 4);
    dataManager.shopSpecialData = sampleGoods(ShopShelfType.ShopShelfTypeSpecial, [{ CountLeft, Props }])[0]!;
    eventMgr.emit(EVT.SHOP_SHELF_UPDATED, []);
    const gift = { ConfigID: 1, ThingID: 301, CountLeft: 1, GainType: DailyGoodsType.DailyGoodsTypeFree };
    const Items = [DailyGoodsInfoItem.fromPartial(gift)];
    storeModule.setDailyGoodData({ Head: undefined, Items, LastRefreshTime: timeHolder.getTimeSec() + 9000 });
  };
export default show(1);
export const taken = show(0);
