import { ShopShelfType } from '../../src/net/schema/enums.ts';
import { isOver } from '../activities/shares.ts';
import { MAKEUP_LOOKS } from '../content/activities/makeup.ts';
import { makeupGoods } from '../content/activities/makeupGoods.ts';
import { today } from '../days.ts';
import type { Shop } from '../shelves/Shop.ts';

/** The shop of each look, open while that look is on; its shelves fill up every night. */
export const makeupShops: readonly Shop[] = Array.from({ length: MAKEUP_LOOKS }, (_, i) => ({
  all: ShopShelfType.ShopShelfTypeActMakeupGiftPack,
  goods: makeupGoods(i + 1),
  period: ({ makeup }, now) => (makeup?.look === i + 1 && !isOver(makeup, now) ? today(now) : null),
}));
