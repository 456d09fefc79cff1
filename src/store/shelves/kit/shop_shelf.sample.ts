import type { Sample } from '../../../devtools/page/Sample.ts';
import { GoodsType, PayScene, ShopShelfType } from '../../../net/schema/enums.ts';
import { fillThings, sampleRewards } from '../../../wallet/rewards/sampleRewards.ts';
import { sampleGoods } from '../sampleGoods.ts';
import { ShopShelf } from './ShopShelf.ts';

const show =
  (type: ShopShelfType, goods: Parameters<typeof sampleGoods>[1]): Sample =>
  (root) => {
    fillThings();
    root.y = 500;
    root.getComponent(ShopShelf)!.init(type, sampleGoods(type, goods), PayScene.PaySceneActBoard);
  };

/** Each way to pay, one that is sold out and one without a limit. */
export default show(ShopShelfType.ShopShelfTypeActShopActItem, [
  { Label: '5', CountLeft: 2 },
  { GainType: GoodsType.GoodsTypeGold, Price: 120 },
  { GainType: GoodsType.GoodsTypeFree, NextRefreshTime: 0 },
  { GainType: GoodsType.GoodsTypeRMB, Price: 6, Label: '1.5', NextRefreshTime: 0 },
  { GainType: GoodsType.GoodsTypeAdvert, CountLeft: -1 },
  { CountLeft: 0 },
]);

const several = [1, 3, 4].map((count) => ({ Props: sampleRewards.slice(0, count) }));
export const packs = show(ShopShelfType.ShopShelfTypeDaily, [
  { ...several[1], GainType: GoodsType.GoodsTypeRMB, Price: 12, Label: '2.5', Name: 'Chest of Wonders' },
  { ...several[2], Price: 80, CountLeft: 3 },
  { ...several[0], CountLeft: 0 },
]);
