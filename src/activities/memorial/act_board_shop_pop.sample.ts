/*
 * Shows the shop popup with made-up goods on three shelves. The goods arrive by event, which goes
 * out after onInit so that listeners set up there can hear it.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { GoodsType, ShopShelfType } from '../../net/schema/enums.ts';
import { sampleGoods } from '../../store/shelves/sampleGoods.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { ActBoardShopPop } from './ActBoardShopPop.ts';

const { ShopShelfTypeActShopActItem, ShopShelfTypeActShopGiftPack, ShopShelfTypeActShopSpecialItem } = ShopShelfType;

const sample: Sample = (root) => {
  fillThings();
  const pack = { Props: sampleRewards.slice(0, 3), GainType: GoodsType.GoodsTypeRMB, Label: '4' };
  // An empty load takes the place of the real one before onInit runs, so no fetched goods compete
  // with those sent below.
  services.moduleManager.actBoardModule.loadGoodsInfo = async () => {};
  root.getComponent(ActBoardShopPop)!.onInit();
  // Among the act items one has 3 left and one has 0 left, so both cases can be seen.
  services.eventMgr.emit(
    EVT.ACT_BOARD_GOODS_DATA_UPDATED,
    new Map([
      [
        ShopShelfTypeActShopGiftPack,
        sampleGoods(ShopShelfTypeActShopGiftPack, [
          { ...pack, GiftPackId: 1, Price: 6 },
          { ...pack, GiftPackId: 2, Price: 12 },
        ]),
      ],
      [
        ShopShelfTypeActShopActItem,
        sampleGoods(ShopShelfTypeActShopActItem, [{}, { CountLeft: 3 }, {}, { CountLeft: 0 }]),
      ],
      [ShopShelfTypeActShopSpecialItem, sampleGoods(ShopShelfTypeActShopSpecialItem, [{}, {}])],
    ]),
  );
};
export default sample;
