/*
 * Feeds a made-up status answer to the board module, for a fair that began 9 seconds ago and has
 * 200,000 seconds to go.
 */
import { services } from '../../core/services.ts';
import { GetActBoardStatusRsp } from '../../net/schema/gen/gamesrv.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';

const LEVELS = 12;

/** Lets the development page know a fair that is on, at a level of its ladder. */
export function openFair(ScoreLevel: number, Score = 40, LevelMaxScore = 60): void {
  fillThings();
  const { actBoardModule } = services.moduleManager;
  // Gives one, two or three rewards in turn: level 1 has one, level 3 has three, and level 4 has
  // one again.
  const Reward = (level: number) => sampleRewards.slice(0, 1 + (level % 3));
  const now = services.timeHolder.getTimeSec();
  actBoardModule.take(
    GetActBoardStatusRsp.fromPartial({
      BoardID: 1,
      StartTime: now - 9,
      EndTime: now + 200_000,
      Score,
      ScoreLevel,
      LevelMaxScore,
      ScoreReward: Object.fromEntries(Array.from({ length: LEVELS }, (_, i) => [i + 1, { Reward: Reward(i) }])),
    }),
  );
}
