import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import type { BingoGetTaskRewardRsp } from '../../net/schema/gen/gamesrv.ts';
import type { ProgressNum } from '../../ui/progress/ProgressNum.ts';
import type { ProgressWithNum } from '../../ui/progress/ProgressWithNum.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { BingoMissionElementBase } from './BingoMissionElementBase.ts';
import { takeDraw } from './drawFlights.ts';
import type { BingoMissionElementThingData } from './missions.ts';

/** A mission that asks for things from the main board. */
export class BingoMissionElementThing extends BingoMissionElementBase<BingoMissionElementThingData> {
  static override readonly type = 'ui.BingoMissionElementThing';
  thing!: RewardItem;
  /** how many of it there are, and how many are asked for */
  prgNum!: ProgressNum;
  /** the orders that were handed in */
  progress!: ProgressWithNum;
  /** what the last order brings besides */
  totalReward!: RewardItem;

  protected _refresh(mission: BingoMissionElementThingData): void {
    const { cur, done, propCount, propID, thingID, thingNeed, thingNum, total } = mission;
    this.thing.setThing(thingID, 1, true);
    this.progress.set(cur, total);
    this.progress.showFull(done);
    this.totalReward.setProperty(propID, PROPERTY_LEVEL.ICON, propCount);
    this.prgNum.node.active = !done;
    this.prgNum.set(thingNum, thingNeed, true);
    this.setState(done ? 'got' : thingNum >= thingNeed ? 'get' : 'goto');
    if (cur >= total && !done) this.claimPrize(mission);
  }
  protected _claim(mission: BingoMissionElementThingData): Promise<unknown> {
    return services.moduleManager.bingoModule.claimMissionThingReward(mission, (reply) => {
      mission.cur++;
      this.showRewards(reply);
    });
  }

  /** The prize after the last order comes by itself. */
  private claimPrize(mission: BingoMissionElementThingData): void {
    services.moduleManager.bingoModule.claimMissionOtherReward(mission, (reply) => {
      mission.got = mission.done = true;
      this.flyPrize(reply);
    });
  }
  private async flyPrize({ CurrProps, RewardProps }: BingoGetTaskRewardRsp): Promise<void> {
    if (!RewardProps.length) this.logger.error('play property anim failed, rsp empty!');
    const taken = takeDraw(CurrProps, RewardProps);
    if (this.isValid) taken.fly(this.totalReward.node, RewardProps[0]);
    await taken.end();
  }
}
