import { services } from '../../core/services.ts';
import { GetJigsawInfoRsp } from '../../net/schema/gen/gamesrv.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { JigsawData } from './JigsawData.ts';
import { JigsawModule, JOKER } from './JigsawModule.ts';

const TURN = 14 * 86_400;

/** The jigsaw as if the server had told this. @param picture 1 to 4 */
export async function sampleJigsaw(
  picture: number,
  placed: readonly number[],
  Pieces: Record<number, number>,
  CompletedTimes = 0,
) {
  fillThings();
  const jigsawModule = new JigsawModule();
  jigsawModule.jigsaws = Array.from({ length: JOKER + 1 }, (_, i) => new JigsawData(i + 1));
  jigsawModule.startTime = (picture - 1) * TURN;
  Object.defineProperty(services, 'gameManager', { value: { jigsawModule }, configurable: true });

  const { networkManager } = services;
  const { sendAsync } = networkManager;
  const reply = GetJigsawInfoRsp.fromPartial({
    Head: {},
    IsOpen: true,
    CompleteReward: sampleRewards.slice(0, 4),
    CompletedTimes,
    JokerCount: 1,
    Pieces,
    JigsawStatus: Object.fromEntries(placed.map((id) => [id, true])),
    PieceNew: { 2: true },
    PieceLock: { 5: 1 },
    Config: { EndTimeUnix: services.timeHolder.getTimeSec() + 200_000, MaxDailyComplete: 1 },
  });
  networkManager.sendAsync = (async () => reply) as typeof sendAsync; // nobody is logged in
  await jigsawModule.requestJigsawInfo();
  networkManager.sendAsync = sendAsync;
}
