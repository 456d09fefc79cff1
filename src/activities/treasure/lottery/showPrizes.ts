import { services } from '../../../core/services.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Prefab } from '../../../engine/prefab.ts';
import { ActTreasureLotteryRewardItem } from './ActTreasureLotteryRewardItem.ts';

/** Fills a node with a cell for each prize that can be drawn, the best first. */
export function showPrizes(holder: Node, cell: Prefab): void {
  for (const old of [...holder.children]) old.destroy();
  for (const prize of services.moduleManager.actTreasureModule.lotteryCfg)
    holder.add(cell.build()).getComponent(ActTreasureLotteryRewardItem)!.setData(prize);
}
