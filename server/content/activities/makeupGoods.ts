import { BOARD_ID, GoodsType, ShopShelfType } from '../../../src/net/schema/enums.ts';
import type { Good } from '../../shelves/Shop.ts';
import { thing } from '../rewards.ts';
import { makeupKinds } from './makeup.ts';

const { GoodsTypeDiamond, GoodsTypeFree, GoodsTypeGold } = GoodsType;

/** What the makeup board's shop sells in one of its looks. Things go to that board. */
export function makeupGoods(look: number): readonly Good[] {
  const [, first, second] = makeupKinds(look);
  const good = (index: number, gain: GoodsType, price: number, count: number, ID: number, Num = 1) => ({
    id: 420 + 20 * look + index,
    index,
    gain,
    price,
    count,
    props: [thing(ID, Num, BOARD_ID.MAKEUP)],
  });
  return [
    ...[
      good(0, GoodsTypeFree, 0, 1, first + 1, 2),
      good(1, GoodsTypeGold, 30, 3, first + 2),
      good(2, GoodsTypeGold, 30, 3, second + 2),
      good(3, GoodsTypeGold, 60, 3, first + 3),
      good(4, GoodsTypeGold, 60, 3, second + 3),
      good(5, GoodsTypeDiamond, 15, 2, first + 4),
    ].map((item) => ({ ...item, shelf: ShopShelfType.ShopShelfTypeActMakeupItem })),
    ...[
      good(10, GoodsTypeDiamond, 8, 3, 560),
      good(11, GoodsTypeDiamond, 10, 3, 570),
      good(12, GoodsTypeDiamond, 12, 2, 900),
    ].map((item) => ({ ...item, shelf: ShopShelfType.ShopShelfTypeActMakeupSpecialItem })),
  ];
}
