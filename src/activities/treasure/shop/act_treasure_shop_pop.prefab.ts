import { make, node, prefab } from '../../../engine/prefab.ts';
import { PropertyType } from '../../../net/schema/enums.ts';
import { shopCounters } from '../../../store/purchases/counterRow.ts';
import { shelvesPop } from '../../shared/shelves.ts';
import { counter } from '../counter.ts';
import { ActTreasureShopPop } from './ActTreasureShopPop.ts';

export default prefab(() => {
  const [tickets, coins] = [counter('tickets', 'prop_icon/prop_4_2_1'), counter('coins', 'prop_icon/prop_4_3_1')];
  Object.assign(tickets.made, { x: -86 });
  Object.assign(coins.made, { x: 86 });
  return shelvesPop(
    'act_treasure_shop_pop',
    {
      title: ['寻宝商店', 'Treasure Shop'],
      counters: shopCounters({ x: -172, y: 560 }, [PropertyType.Gold, PropertyType.Diamond]),
      flyStop: node('owned', { x: 172, y: 560, size: [330, 60] }, [tickets.made, coins.made]),
    },
    (parts, giftPackPrefab) =>
      make(ActTreasureShopPop, { ...parts, giftPackPrefab, lbMyLottery: tickets.number, lbMyOrderCoin: coins.number }),
  );
});
