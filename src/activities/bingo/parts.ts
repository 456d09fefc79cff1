import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';

/** A reward without a cell of its own, for what lies on a card or a plate. */
export function bareReward(name: string, side: number): RewardItem {
  const made = smallRewardItem(name, { size: [side, side] });
  made.node.find('back')!.destroy();
  return made;
}
