import type { Logger } from '../../core/Logger.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** A cell for a currency or a thing. */
export function smallReward(name: string, side: number): RewardItem {
  const picture = (name: string) => {
    const sprite = make(Sprite);
    return { sprite, node: node(name, { y: 3, size: [side * 0.74, side * 0.74] }, [sprite]) };
  };
  const [thing, property] = [picture('thing'), picture('property')];
  const count = label('', { fontSize: 26, outline: colors.brown, align: 'right' });
  const made = make(RewardItem, { thing: thing.sprite, property: property.sprite, count });
  node(name, { size: [side, side] }, [
    made,
    // drawn larger, or its corners would be wider than the cell
    node('back', { size: [side * 2, side * 2], scale: 0.5 }, [sliced('ui/cell')]),
    thing.node,
    property.node,
    node('count', { x: side / 2 - 6, y: 20 - side / 2, anchor: [1, 0.5] }, count),
  ]);
  return made;
}

/** Shows as many rewards as there are cells; tells how many cells were given one. */
export function fillRewards(cells: readonly RewardItem[], rewards: readonly UniProp[], logger: Logger): number {
  for (const cell of cells) cell.node.active = false;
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
