/*
 * Two samples of the result popup: rank 2 with the room flag set and rank 27 with it cleared. Room
 * and global fields carry the same rank and rewards, so either flag finds data.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { ActBoardResultPop } from './ActBoardResultPop.ts';

const show =
  (rank: number, IsRoomRankReward: boolean): Sample =>
  (root) => {
    fillThings();
    const rewards = sampleRewards.slice(0, 3);
    const param = {
      HasReward: true,
      MyRank: rank,
      MyRankReward: rewards,
      IsRoomRankReward,
      MyGlobalRank: rank,
      MyGlobalRankReward: rewards,
    };
    root.getComponent(ActBoardResultPop)!.onInit({ param });
  };
export default show(2, true);
export const other = show(27, false);
