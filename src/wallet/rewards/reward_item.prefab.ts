import { prefab } from '../../engine/prefab.ts';
import { RewardItem } from './RewardItem.ts';
import { rewardItemNode } from './rewardItemParts.ts';

export default prefab(() => rewardItemNode('reward_item', RewardItem));
