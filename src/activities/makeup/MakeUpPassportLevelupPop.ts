/*
 * Supplies the makeup pass's own parts to the shared level purchase popup: its module, the rewards
 * of a range of levels and the request that buys them.
 */
import { services } from '../../core/services.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { LevelPurchasePop } from '../shared/LevelPurchasePop.ts';

/** Sells levels of the makeup pass. */
export class MakeUpPassportLevelupPop extends LevelPurchasePop {
  static override readonly type = 'MakeUpPassportLevelupPop';

  protected get pass() {
    return services.moduleManager.actMakeupBoardModule;
  }
  /**
   * The end is included: from 3 to 5 takes entries 3, 4 and 5. A free track adds its first reward
   * at most, a bought track all of its own.
   */
  protected rewardsOf(from: number, to: number) {
    const { actMakeupLevelConfig, isPassPaid_fst, isPassPaid_sec } = this.pass;
    return actMakeupLevelConfig
      .slice(from, to + 1)
      .flatMap(({ FreeRewards, Paid1Rewards, Paid2Rewards }) => [
        ...FreeRewards.slice(0, 1),
        ...(isPassPaid_fst ? Paid1Rewards : []),
        ...(isPassPaid_sec ? Paid2Rewards : []),
      ]);
  }
  /**
   * Gives true when accepted, false when refused and a falsy reply as it is. Without a reply the
   * outcome is unknown, so the summary is loaded first.
   */
  protected async order(Count: number): Promise<boolean | null> {
    const reply = await services.networkManager.sendAsync(CMD.CMD_BUY_ACT_MAKEUP_PASS_LEVEL_REQ, { Count });
    if (!reply) await this.pass.loadSummary();
    return reply && !isRefused(reply);
  }
}
