/*
 * Builds the full reward cell from the shared parts, with MakeUpRewardItem as its component.
 */
import { prefab } from '../../engine/prefab.ts';
import { MakeUpRewardItem } from './MakeUpRewardItem.ts';
import { rewardItemNode } from './rewardItemParts.ts';

export default prefab(() => rewardItemNode('make_up_reward', MakeUpRewardItem));
