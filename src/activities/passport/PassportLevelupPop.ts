import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { BasePop } from '../../ui/BasePop.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { ProgressSlider } from '../../ui/progress/ProgressSlider.ts';
import { type RewardLines, summed } from '../shared/RewardLines.ts';

/** Sells levels of the season pass, as many as one picks. */
export class PassportLevelupPop extends BasePop {
  static override readonly type = 'pop.PassportLevelupPop';
  buy!: ButtonFixed;
  price!: Label;
  slider!: ProgressSlider;
  buyLevel!: Label;
  targetLevel!: Label;
  descLevel!: Label;
  /** what the levels bring */
  content!: RewardLines;
  descNode!: Node;
  private levels = 0;

  protected override onLoad(): void {
    super.onLoad();
    this.buy.node.on('click', this.purchase, this);
    this.onEvent(EVT.PASSPORT_OVER, () => this.close());
    this.slider.setRefreshCallback((levels) => this.show(levels));
  }
  override onBeforeOpen(): void {
    const { curLevel, maxLevel } = services.passportManager;
    this.slider.init(0, maxLevel - curLevel);
    this.slider.setProgress(1);
  }

  private get cost(): number {
    return this.levels * services.passportManager.lvlupCost;
  }
  private show(levels: number): void {
    const { curLevel, paid } = services.passportManager;
    const target = curLevel + levels - 1;
    this.levels = levels;
    this.descNode.active = levels !== 0;
    this.buyLevel.text = `${levels}`;
    this.targetLevel.text = this.descLevel.text = `${target}`;
    this.price.text = `${this.cost}`;
    const rows = services.dataManager.tables.get('PassLevel')?.slice(curLevel, target + 1) ?? [];
    this.content.show(
      summed(
        rows.flatMap(({ FreeRewards, PaidRewards }) => [...FreeRewards.slice(0, 1), ...(paid ? PaidRewards : [])]),
      ),
    );
  }

  private purchase(): void {
    if (this.levels) services.storeModule.checkCanBuy(PropertyType.Diamond, this.cost, () => this.send(this.levels));
  }
  private async send(Levels: number): Promise<void> {
    const { eventMgr, networkManager } = services;
    eventMgr.emit(EVT.PROPERTY_GOING_TO_CHANGE);
    this.buy.interactable = false;
    const reply = await networkManager.sendAsync(CMD.CMD_BUY_PASS_LEVEL_REQ, { Levels });
    if (reply && !isRefused(reply)) this.close();
    else networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {}); // the price may still be there
    if (!reply) await networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {}); // and the levels may be there already
    if (!this.isValid) return;
    if (!reply) this.onBeforeOpen();
    this.buy.interactable = true;
  }
}
