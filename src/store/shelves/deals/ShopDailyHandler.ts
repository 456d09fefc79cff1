import { AudioName } from '../../../core/audio/AudioName.ts';
import { playSound } from '../../../core/audio/playSound.ts';
import { EVT } from '../../../core/EVT.ts';
import { Formatter } from '../../../core/Formatter.ts';
import { services } from '../../../core/services.ts';
import { TIME_TYPE } from '../../../core/time/TIME_TYPE.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Sprite } from '../../../engine/Sprite.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import { GOODS_TAG, GoodsType, PropertyType } from '../../../net/schema/enums.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../../report/gen/codes.ts';
import type { RewardItem } from '../../../wallet/rewards/RewardItem.ts';
import { discountMark } from '../../packs/discount.ts';
import { DealHandler } from './DealHandler.ts';

/** seconds between two questions for the next deal */
const AGAIN = 3;

/** The deal of the day, for gold or diamonds. */
export class ShopDailyHandler extends DealHandler {
  static override readonly type = 'ui.ShopDailyHandler';
  protected override readonly page = PAGE_TYPE.PAGE_TYPE_111;
  buyBtn!: Button;
  buyNode!: Node;
  priceLabel!: Label;
  priceIcon!: Sprite;
  /** how long the deal stays */
  cd!: Label;
  spDone: Node | null = null;
  item!: RewardItem;
  discountNode!: Node;
  discount!: Label;
  redDot: Node | null = null;
  /** how often it can be bought, in a node that hides it */
  times: Label | null = null;
  private left = 0;
  private isAsking = false;

  protected onLoad(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
    this.buyBtn.node.on('click', this.buy, this);
    this.onEvent(EVT.SHOP_SHELF_UPDATED, this.refill);
  }
  protected onEnable(): void {
    this.refill();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }

  private refill(): void {
    const { shopDailyData: deal } = services.dataManager;
    const isLeft = deal.CountLeft > 0;
    const isCut = isLeft && deal.TagType === GOODS_TAG.GOODS_TAG_DISCOUNT;
    this.buyBtn.interactable = this.buyNode.active = isLeft;
    if (this.spDone) this.spDone.active = !isLeft;
    if (this.redDot) this.redDot.active = isLeft;
    if (this.times) {
      this.times.text = `${deal.CountLeft}`;
      this.times.node.parent!.active = isLeft;
    }
    if (deal.Props[0]) this.item.setUniProp(deal.Props[0]);
    this.priceLabel.text = `X${deal.Price}`;
    this.priceIcon.frame = services.projectConfig.getPropertyTypeInfo(this.currency)!.spriteFrame;
    this.discountNode.active = isCut;
    this.discount.text = isCut ? discountMark(deal.Label).join('') : '';
    this.countDown();
  }
  private get currency(): PropertyType {
    const { GainType } = services.dataManager.shopDailyData;
    return GainType === GoodsType.GoodsTypeDiamond ? PropertyType.Diamond : PropertyType.Gold;
  }

  private countDown(): void {
    this.left = Math.max(0, services.dataManager.shopDailyData.NextRefreshTime - services.timeHolder.getTimeSec());
    this.cd.text = Formatter.formatTime_day(this.left);
  }
  /** Asks for the next deal when the time is over, until it comes. */
  uniUpdate(): void {
    const wasRunning = this.left > 0;
    this.countDown();
    if (this.left > 0 || (this.isAsking && !wasRunning)) return;
    services.gameManager?.shopModule.askForInfo();
    if (wasRunning) return;
    this.isAsking = true;
    this.scheduleOnce(() => {
      this.isAsking = false;
    }, AGAIN);
  }

  private buy(): void {
    const { dataManager, gameManager, storeModule } = services;
    const { shopDailyData: deal } = dataManager;
    playSound(AudioName.BUTTON_CLICK);
    this.report(USER_ACTION_TYPE.USER_ACTION_TYPE_1);
    if (this.redDot) this.redDot.active = false;
    this.buyBtn.interactable = false;
    if (storeModule.checkCanBuy(this.currency, deal.Price))
      gameManager!.shopModule.doExchange(deal, (reply) => this.take(reply, [this.item]));
    else this.refill();
  }
}
