import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/config.ts';
import { LevelPurchasePop } from '../shared/LevelPurchasePop.ts';

const { Power, Gold, Diamond } = PropertyType;
/** Other rewards have no place in the preview. */
const isShown = ({ Type, ID }: UniProp) =>
  Type === UniPropType.UniPropTypeThing ||
  (Type === UniPropType.UniPropTypeProperty && [Power, Gold, Diamond].includes(ID));

/** Sells levels of the season pass. */
export class PassportLevelupPop extends LevelPurchasePop {
  static override readonly type = 'pop.PassportLevelupPop';

  protected override onLoad(): void {
    super.onLoad();
    this.onEvent(EVT.PASSPORT_OVER, () => this.close());
  }
  protected get pass() {
    return services.passportManager;
  }
  protected rewardsOf(from: number, to: number) {
    const rows = services.dataManager.tables.get('PassLevel')?.slice(from, to + 1) ?? [];
    return rows
      .flatMap(({ FreeRewards, PaidRewards }) => [...FreeRewards.slice(0, 1), ...(this.pass.paid ? PaidRewards : [])])
      .filter(isShown);
  }
  protected async order(Levels: number): Promise<boolean | null> {
    const reply = await services.networkManager.sendAsync(CMD.CMD_BUY_PASS_LEVEL_REQ, { Levels });
    if (!reply) await services.networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {});
    return reply && !isRefused(reply);
  }
}
