import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Point } from '../../engine/math.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Picture } from '../../engine/Sprite.ts';
import { UniPropActType, UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { blockUntilSlow } from '../../ui/tips/tellWhenSlow.ts';
import { withoutContents } from '../../wallet/taking.ts';
import type { ActTreasureTaskItem } from './ActTreasureTaskItem.ts';
import { type CollectInfo, flyActProp, flyReward } from './flights.ts';

const {
  UniPropActTypeTreasureLottery: TICKETS,
  UniPropActTypeTreasureOrderCoin: COINS,
  UniPropActTypeTreasureOrderScore: POINTS,
} = UniPropActType;
const isPoints = ({ Type, ID }: UniProp) => Type === UniPropType.UniPropTypeAct && ID === POINTS;

/** By the counted thing, where it flies to; asked when it does. */
type CollectNodes = ReadonlyMap<UniPropActType, () => Node | null>;

/** All tasks of the treasure hunt. */
export class ActTreasureTask extends BaseComponent {
  static override readonly type = 'ActTreasureTask';
  orderCoin!: Node;
  btnOrderCoinAdd!: ButtonFixed;
  orderCoinNumLb!: Label;
  taskItems: readonly ActTreasureTaskItem[] = [];
  /** of tickets, order coins and points */
  propSpriteFrames: readonly Picture[] = [];
  private collectNodes: CollectNodes = new Map();
  private isPaying = false;

  private get module() {
    return services.moduleManager.actTreasureModule;
  }

  protected onLoad(): void {
    this.btnOrderCoinAdd.node.on('click', this.openShop, this);
    this.onEvent(EVT.ACT_TREASURE_MY_ORDER_COIN_CHANGED, this.showCoins);
    for (const { node } of this.taskItems.flatMap((row) => [row.btnGo, row.btnClaim, row.btnBuy]))
      node.on('click', () => playSound(AudioName.BUTTON_CLICK), this);
  }
  private openShop(): void {
    services.popupManager?.open(PopupId.ACT_TREASURE_SHOP_POP);
  }
  private showCoins(): void {
    this.orderCoinNumLb.text = String(this.module.myOrderCoin);
  }
  /** The hunt's state has come anew. A task that is being paid stays until its rewards have flown. */
  refresh(): void {
    if (this.isPaying) this.showCoins();
    else this.initView();
  }

  initView(): void {
    this.showCoins();
    const { taskOrders } = this.module;
    for (const [i, row] of this.taskItems.entries()) {
      const order = taskOrders[i];
      row.node.active = !!order;
      if (!order) continue;
      row.setData(order);
      row.whenGo = () => this.module.goAccomplishTask(row.taskOrder);
      row.whenClaim = () => this.finish(row, false, '_onTaskBtnClaimClick');
      row.whenBuy = () => {
        if (this.module.myOrderCoin < row.taskOrder.orderAttr.costOrderCoin) this.openShop();
        else this.finish(row, true, '_onTaskBtnBuyClick');
      };
    }
  }

  setPropsCollectNode(nodes: CollectNodes): void {
    this.collectNodes = new Map([...nodes, [COINS, () => this.orderCoin]]);
  }
  getCollectInfo({ ID }: Pick<UniProp, 'ID'>): CollectInfo {
    const icon = this.propSpriteFrames[[TICKETS, COINS, POINTS].indexOf(ID)];
    return [this.collectNodes.get(ID)?.() ?? null, icon ?? null];
  }

  private async finish(row: ActTreasureTaskItem, useOrderCoin: boolean, name: string): Promise<void> {
    const { eventMgr, gm } = services;
    if (this.isPaying) return;
    let hasPoints = false;
    this.isPaying = true;
    try {
      const [isPaid, rewards] = await blockUntilSlow(this.module.submitActTreasureOrder(row.taskOrder, useOrderCoin));
      gm.blockInput(true);
      if (isPaid && rewards && this.isValid) {
        await this.playRewards(rewards, row);
        hasPoints = rewards.some(isPoints);
      }
    } catch (error) {
      this.logger.error(name, error);
    } finally {
      gm.blockInput(false);
      this.isPaying = false;
    }
    if (!this.isValid) return;
    this.initView();
    // the step that follows keeps touches away by itself
    if (hasPoints) eventMgr.emit(EVT.ACT_TREASURE_MY_SCORE_CHANGED, true);
  }

  /** One after the other, the points at last. */
  private async playRewards(rewards: readonly UniProp[], { rewardItems }: ActTreasureTaskItem): Promise<void> {
    const shown = withoutContents(rewards).map((reward, i) => {
      const { node } = rewardItems[i] ?? rewardItems[0]!;
      return { reward, from: node.worldPosition };
    });
    shown.sort((a, b) => Number(isPoints(a.reward)) - Number(isPoints(b.reward)));
    for (const { reward, from } of shown) {
      if (!this.isValid) return;
      if (reward.Type === UniPropType.UniPropTypeAct) await this.playActProp(reward, from);
      else flyReward(reward, from, rewards);
    }
  }
  private async playActProp(reward: UniProp, from: Point): Promise<void> {
    const info = this.getCollectInfo(reward);
    if (!info[0] || !info[1]) return;
    if (isPoints(reward)) {
      services.eventMgr.emit(EVT.ACT_TREASURE_SCROLL_TO_CUR_STEP);
      await this.waitSeconds(0.5);
      if (!this.isValid) return;
    }
    flyActProp(reward, from, info, () => info[0]?.getComponent(Animation)?.play());
    await this.waitSeconds(0.5);
  }
}
