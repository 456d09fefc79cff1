import { GameClubRewardType, PropertyType } from '../../../src/net/schema/enums.ts';
import { currency } from '../rewards.ts';

/** What a player gets for joining the game's club, and every day for what he does there. */
export const clubTasks = [
  {
    RewardType: GameClubRewardType.GameClubRewardTypeJoin,
    ConditionNum: 1,
    Rewards: [currency(PropertyType.Diamond, 20), currency(PropertyType.Power, 30)],
  },
  {
    RewardType: GameClubRewardType.GameClubRewardTypeSend,
    ConditionNum: 1,
    Rewards: [currency(PropertyType.Power, 5), currency(PropertyType.Gold, 15)],
  },
  {
    RewardType: GameClubRewardType.GameClubRewardTypeThumbUp,
    ConditionNum: 3,
    Rewards: [currency(PropertyType.Gold, 20)],
  },
];
