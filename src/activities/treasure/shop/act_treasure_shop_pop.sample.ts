import { services } from '../../../core/services.ts';
import type { Sample } from '../../../devtools/page/Sample.ts';
import { GoodsType, ShopShelfType, UniPropActType, UniPropType } from '../../../net/schema/enums.ts';
import { sampleGoods } from '../../../store/shelves/sampleGoods.ts';
import { sampleHunt } from '../sampleHunt.ts';
import { ActTreasureShopPop } from './ActTreasureShopPop.ts';

const own = (ID: UniPropActType, Num: number) => ({ Type: UniPropType.UniPropTypeAct, ID, Num });
const { UniPropActTypeTreasureLottery: TICKETS, UniPropActTypeTreasureOrderCoin: COINS } = UniPropActType;

const sample: Sample = (root) => {
  sampleHunt(1);
  const coins = [1, 4, 20].map((count) => ({ Props: [own(COINS, count)], Name: 'treasure.coins' }));
  const pack = { GainType: GoodsType.GoodsTypeRMB, Label: '4', Price: 6, Props: [own(TICKETS, 2), own(COINS, 6)] };
  const Goods = [
    ...sampleGoods(ShopShelfType.ShopShelfTypeActTreasure, coins),
    ...sampleGoods(
      ShopShelfType.ShopShelfTypeActShopGiftPack,
      [1, 2].map((GiftPackId) => ({ ...pack, GiftPackId })),
    ),
  ];
  services.networkManager.sendReceive = async () => [true, { Goods }, 1] as never;
  root.getComponent(ActTreasureShopPop)!.onInit();
};
export default sample;
