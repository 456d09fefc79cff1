import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';

type Reward = Pick<UniProp, 'Type' | 'ID' | 'Num'>;
const COLUMNS = 4;
const { UniPropTypeProperty, UniPropTypeThing } = UniPropType;

/** Currencies and things; other rewards have no place in a preview. */
export const drawable = ({ Type }: Reward): boolean => Type === UniPropTypeProperty || Type === UniPropTypeThing;

/** Rewards in lines of four, as many as there are. */
export class RewardLines extends BaseComponent {
  static override readonly type = 'RewardLines';
  /** a line of four cells */
  prLine!: Prefab;

  show(rewards: readonly Reward[]): void {
    const { logger, node } = this;
    const lines = Math.ceil(rewards.length / COLUMNS);
    logger.warn('param: lines=', lines, 'present=', node.children.length);
    for (let i = node.children.length; i < lines; i++) {
      node.add(this.prLine.build());
      logger.warn('create line: line=', i);
    }
    for (const [i, line] of node.children.entries()) {
      line.active = i < lines;
      logger.warn('line show: line=', i, line.active);
      if (!line.active) continue;
      for (const [column, cell] of line.findComponents(RewardItem).entries()) {
        const reward = rewards[i * COLUMNS + column];
        cell.node.active = !!reward;
        if (reward) cell.setUniProp(UniProp.fromPartial(reward));
        else cell.clear();
        if (reward?.Type !== UniPropTypeProperty) logger.warn(reward ? 'fill: from=' : 'clear: from=', i, column);
      }
    }
  }
}

const CURRENCIES = [
  PropertyType.Diamond,
  PropertyType.Gold,
  PropertyType.Power,
  PropertyType.Crystal,
  PropertyType.AdvertTicket,
];
/** One entry for each reward, with its sum: the currencies first, then all else as it comes. Stars have no place here. */
export function summed(rewards: readonly Reward[]): Reward[] {
  const sums = new Map<string, Reward>();
  const add = (reward: Reward) => {
    const key = `${reward.Type}-${reward.ID}`;
    sums.set(key, { ...reward, Num: (sums.get(key)?.Num ?? 0) + reward.Num });
  };
  for (const currency of CURRENCIES)
    for (const reward of rewards) if (reward.Type === UniPropTypeProperty && reward.ID === currency) add(reward);
  for (const reward of rewards) if (reward.Type !== UniPropTypeProperty) add(reward);
  return [...sums.values()];
}
