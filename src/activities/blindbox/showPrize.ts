import { Logger } from '../../core/Logger.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

const logger = new Logger('BlindBox');

/** Boxes and steps bring currencies and things, nothing else. */
export function showPrize(cell: RewardItem, { Type, ID, Num }: UniProp): void {
  if (Type === UniPropType.UniPropTypeProperty) cell.setProperty(ID, PROPERTY_LEVEL.POP, Num);
  else if (Type === UniPropType.UniPropTypeThing) cell.setThing(ID, Num);
  else {
    cell.node.active = false;
    logger.error('set rewards fail. unknown reward type:', Type);
  }
}
