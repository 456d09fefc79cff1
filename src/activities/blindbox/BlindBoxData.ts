import type { BlindBoxStepAwardConfig, GetUserBlindBoxInfoRsp, UniProp } from '../../net/schema/gen/gamesrv.ts';

/** One set of boxes, the player's or a friend's. */
export class BlindBoxData {
  isSelf = false;
  /** the player's set of the day, which he hasn't seen yet */
  isNew = false;
  /** whether a box is opened, by its number from 0 on */
  readonly boxStatus = new Map<number, boolean>();
  readonly boxAwards = new Map<number, UniProp>();
  readonly boxTotalNum = 6;
  /** whether each step was claimed */
  stepAwardStatus: boolean[] = [];
  /** the boxes that the player opened, in whose set ever */
  selfOpenBoxIDs: number[] = [];
  stepAwardCfgs: BlindBoxStepAwardConfig[] = [];
  /** what the boxes can hold */
  allProps: UniProp[] = [];

  get openBoxNum(): number {
    return [...this.boxStatus.values()].filter(Boolean).length;
  }

  initWithRspData(reply: GetUserBlindBoxInfoRsp): void {
    this.isNew = reply.IsNew;
    this.isSelf = reply.IsSelf;
    for (let box = 0; box < this.boxTotalNum; box++) {
      this.boxStatus.set(box, !!reply.BoxStatus[box]);
      const award = reply.BoxAwards[box];
      if (award) this.boxAwards.set(box, award);
    }
    this.selfOpenBoxIDs = reply.SelfOpenIDs;
    this.stepAwardStatus = reply.StepAwardStatus;
    this.stepAwardCfgs = reply.StepAwards;
    this.allProps = reply.AwardCfgs;
  }
}
