import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { GetUserBlindBoxInfoRsp } from '../../net/schema/gen/gamesrv.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { BlindBoxData } from './BlindBoxData.ts';
import { BlindBoxPop } from './BlindBoxPop.ts';

const prizes = sampleRewards.slice(0, 4);
const steps = [2, 4, 6].map((OpenCount) => ({ OpenCount, Award: { ...prizes[2], Num: 5 * OpenCount } }));

/** Shows a set in which some boxes are open, one of them by the player. */
const show =
  (IsSelf: boolean, open: readonly number[], SelfOpenIDs: number[] = []): Sample =>
  (root) => {
    fillThings();
    const blindBoxData = new BlindBoxData();
    const reply = GetUserBlindBoxInfoRsp.fromPartial({
      IsSelf,
      SelfOpenIDs,
      StepAwards: steps,
      StepAwardStatus: [open.length > 2],
      AwardCfgs: prizes,
      BoxStatus: Object.fromEntries(open.map((box) => [box, true])),
      BoxAwards: Object.fromEntries(open.map((box) => [box, prizes[box % prizes.length]!])),
    });
    blindBoxData.initWithRspData(reply);
    const { blindBoxModule } = services.moduleManager;
    Object.assign(blindBoxModule, { maxOpenBoxCnt: 5, refreshTime: services.timeHolder.getTimeSec() + 30_000 });
    const popup = root.getComponent(BlindBoxPop)!;
    popup.onInit({ blindBoxData });
    popup.onOpened();
  };

export default show(true, []);
export const opened = show(true, [0, 1, 3, 5], [3]);
export const friend = show(false, [0, 4]);
export const friendOpened = show(false, [0, 1, 2, 4], [2]);
