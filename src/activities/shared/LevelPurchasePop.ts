import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { ProgressSlider } from '../../ui/progress/ProgressSlider.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import { type RewardLines, summed } from './RewardLines.ts';

/** Sells levels of a pass, as many as one picks. */
export abstract class LevelPurchasePop extends BasePop {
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

  protected abstract readonly pass: {
    readonly curLevel: number;
    readonly maxLevel: number;
    readonly lvlupCost: number;
  };
  /** What some rows bring, the last one included. */
  protected abstract rewardsOf(from: number, to: number): readonly Pick<UniProp, 'Type' | 'ID' | 'Num'>[];
  /** Has the server sell levels; tells whether it did. Null without an answer: the state is asked for, where they may be. */
  protected abstract order(levels: number): Promise<boolean | null>;

  protected override onLoad(): void {
    super.onLoad();
    this.buy.node.on('click', this.purchase, this);
    this.slider.setRefreshCallback((levels) => this.show(levels));
  }
  override onBeforeOpen(): void {
    const { curLevel, maxLevel } = this.pass;
    this.slider.init(0, maxLevel - curLevel);
    this.slider.setProgress(1);
  }

  private get cost(): number {
    return this.levels * this.pass.lvlupCost;
  }
  private show(levels: number): void {
    const { curLevel } = this.pass;
    const target = curLevel + levels - 1;
    this.levels = levels;
    this.descNode.active = levels !== 0;
    this.buyLevel.text = `${levels}`;
    this.targetLevel.text = this.descLevel.text = `${target}`;
    this.price.text = `${this.cost}`;
    this.content.show(summed(this.rewardsOf(curLevel, target)));
  }

  private purchase(): void {
    if (this.levels) services.storeModule.checkCanBuy(PropertyType.Diamond, this.cost, () => this.send(this.levels));
  }
  private async send(levels: number): Promise<void> {
    const { eventMgr, networkManager } = services;
    eventMgr.emit(EVT.PROPERTY_GOING_TO_CHANGE);
    this.buy.interactable = false;
    const isSold = await tellWhenSlow(this.order(levels));
    networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {}); // not every reply tells, and a price may come back
    if (!this.isValid) return;
    this.buy.interactable = true;
    const hasMore = this.pass.curLevel < this.pass.maxLevel;
    if (isSold || !hasMore) this.close();
    else this.onBeforeOpen();
  }
}
