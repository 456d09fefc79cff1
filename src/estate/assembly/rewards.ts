/*
 * Deals a list of rewards out to a fixed row of cells, one each in order, and hides the cells left
 * over.
 */
import type { Logger } from '../../core/Logger.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** Shows as many rewards as there are cells; tells how many cells were given one. */
export function fillRewards(cells: readonly RewardItem[], rewards: readonly UniProp[], logger: Logger): number {
  // Cells may still show an earlier, longer list, so all are hidden before any is filled.
  for (const cell of cells) cell.node.active = false;
  // Five rewards for three cells leave out the last two, and the result is 3.
  const shown = rewards.slice(0, cells.length);
  for (const [i, { Type, ID, Num }] of shown.entries()) {
    const cell = cells[i]!;
    cell.node.active = true;
    if (Type === UniPropType.UniPropTypeProperty) cell.setProperty(ID, PROPERTY_LEVEL.POP, Num);
    else if (Type === UniPropType.UniPropTypeThing) cell.setThing(ID, Num);
    else {
      cell.node.active = false;
      logger.error('set rewards fail. unknown reward type:', Type);
    }
  }
  return shown.length;
}
