/*
 * Builds the shop popup on the shared shelves, handing their parts and the gift pack prefab to its
 * component.
 */
import { make, prefab } from '../../engine/prefab.ts';
import { shelvesPop } from '../shared/shelves.ts';
import { ActBoardShopPop } from './ActBoardShopPop.ts';

export default prefab(() =>
  shelvesPop('act_board_shop_pop', { title: ['活动商店', 'Event Shop'] }, (parts, actBoardGiftPackPrefab) =>
    make(ActBoardShopPop, { ...parts, actBoardGiftPackPrefab }),
  ),
);
