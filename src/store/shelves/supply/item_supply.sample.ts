/*
 * Puts made-up goods into the module's own shelves and then fills the popup from them, as an
 * opening would.
 */
import { services } from '../../../core/services.ts';
import type { Sample } from '../../../devtools/page/Sample.ts';
import { GoodsType, ShopShelfType } from '../../../net/schema/enums.ts';
import { textOf } from '../../../ui/i18n/textOf.ts';
import { fillThings, sampleRewards } from '../../../wallet/rewards/sampleRewards.ts';
import { sampleGoods } from '../sampleGoods.ts';
import { ItemSupplyPop } from './ItemSupplyPop.ts';

/** The counts that are left on each page of a shelf. */
const show =
  (...shelves: readonly (readonly number[])[]): Sample =>
  (root) => {
    fillThings();
    const { itemSupplyModule } = services;
    const packs = [
      { Name: textOf(['嫩芽篮', 'Sprout Basket']), Price: 1, Label: '5' },
      { Name: textOf(['温室套装', 'Greenhouse Set']), Price: 6, Label: '2.5' },
      { Name: textOf(['百花车', 'Cartload of Blossoms']), Price: 12, Label: '4' },
    ];
    for (const [i, counts] of shelves.entries()) {
      const shelf = ShopShelfType.ShopShelfTypeBotanyCharger + i;
      // The place of a count is the level of its pack, and picks the name, price and discount.
      const goods = counts.map((CountLeft, level) => ({
        CountLeft,
        GainType: GoodsType.GoodsTypeRMB,
        Props: sampleRewards.slice(1, 4),
        ...packs[level],
      }));
      itemSupplyModule.packsOf(shelf)!.push(...sampleGoods(shelf, goods));
    }
    // Comes after the goods, since it reads the first plant pack, and before the pages, which show
    // the time at once.
    itemSupplyModule.setTime();
    root.getComponent(ItemSupplyPop)!.onBeforeOpen();
  };
/**
 * Second pack on offer, first on offer, all bought, last on offer.
 */
export default show([0, 1, 0], [1, 0, 0], [0, 0, 0], [0, 0, 1]);
/**
 * Only plants, all bought; the other three shelves are empty and hidden.
 */
export const few = show([0, 0, 0]);
