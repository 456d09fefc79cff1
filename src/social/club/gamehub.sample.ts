import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { GameClubRewardType } from '../../net/schema/enums.ts';
import { GetGameClubDetailRsp } from '../../net/schema/gen/gamesrv.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { GameHubPop } from './GameHubPop.ts';

const { GameClubRewardTypeJoin, GameClubRewardTypeSend, GameClubRewardTypeThumbUp } = GameClubRewardType;

const show =
  (tabID: number): Sample =>
  (root) => {
    fillThings();
    const tasks = [GameClubRewardTypeJoin, GameClubRewardTypeSend, GameClubRewardTypeThumbUp];
    services.gameHubModule.gameHubInfo = GetGameClubDetailRsp.fromPartial({
      configs: tasks.map((RewardType, i) => ({
        RewardType,
        ConditionNum: 1 + i,
        Rewards: sampleRewards.slice(0, 3 - i),
      })),
      JoinTime: 1,
      JoinReward: true,
      SendNum: 2,
      ThumbsUpNum: 1,
    });
    root.getComponent(GameHubPop)!.onInit({ tabID });
  };
export default show(1);
export const about = show(2);
