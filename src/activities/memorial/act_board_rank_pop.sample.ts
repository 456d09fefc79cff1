/*
 * Fills the module with an invented ranking and runs the popup's opening steps by hand. The update
 * event comes last, after onInit(), as it would when the data arrives while the popup is open.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { ActBoardRankPop } from './ActBoardRankPop.ts';
import { openFair } from './memorialSample.ts';

const names = ['Momo Tea', 'Leo', 'Mimi Cat', 'Sunny 88', 'Felix Moon'];

const show =
  (players: number, isInRoom: boolean): Sample =>
  (root) => {
    openFair(3);
    const { actBoardModule } = services.moduleManager;
    const ranking = Array.from({ length: players }, (_, i) => ({
      rank: i + 1,
      score: 900 - 7 * i,
      name: names[i % names.length]!,
      avatar: '',
      avatarframe: 1 + (i % 8),
    }));
    // The number of rewards varies with the rank: at most 3, 2, 1 and 4 for ranks 1 to 4, then the
    // same again.
    const rewards = Object.fromEntries(
      ranking.map(({ rank }) => [rank, { Reward: sampleRewards.slice(0, 4 - (rank % 4)) }]),
    );
    Object.assign(actBoardModule, {
      roomId: isInRoom ? 'a' : '',
      joinRoomRankScore: 60,
      roomRankRewards: rewards,
      globalRankRewards: rewards,
      roomRankData: isInRoom ? ranking : [],
      myRoomRankData: isInRoom ? ranking[4] : undefined,
      globalRankData: ranking,
      myGloablRankData: ranking[4],
      // Replaced, so that calling it leaves the data above as it is.
      loadRank: async () => {},
    });
    const popup = root.getComponent(ActBoardRankPop)!;
    popup.onBeforeOpen();
    popup.onInit();
    services.eventMgr.emit(EVT.ACT_BOARD_RANK_DATA_UPDATED);
  };
export default show(100, true);
/**
 * With two players ranking[4] is undefined, so there is no own entry either.
 */
export const alone = show(2, false);
