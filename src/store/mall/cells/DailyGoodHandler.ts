/*
 * Shows the daily free good and claims it when tapped. The item comes in through initDailyGood; a
 * tap goes through the base class's press to buy, which sends the claim. On success the store
 * module lowers the count on the item it holds and passes that to exchangedCallback, which draws
 * the cell again.
 */
import { services } from '../../../core/services.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Node } from '../../../engine/Node.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { DailyGoodsType } from '../../../net/schema/enums.ts';
import type { DailyGoodsInfoItem } from '../../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../../report/gen/codes.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { refuse } from '../../../ui/tips/refuse.ts';
import { ThingGoods } from './ThingGoods.ts';

/** What is free once a day. */
export class DailyGoodHandler extends ThingGoods {
  static override readonly type = 'DailyGoodHandler';
  /** shown while it can still be taken */
  dispBuy!: Node;
  frequencyLabel!: Label;
  redDot!: Node;
  private item: DailyGoodsInfoItem | null = null;

  protected get thing(): number {
    return this.item?.ThingID ?? 0;
  }

  initDailyGood(item: DailyGoodsInfoItem): void {
    this.item = item;
    // showLeft switches the button off when nothing is left, so the line that switches it on again
    // has to come after it.
    this.showLeft(item.CountLeft, this.frequencyLabel, [this.dispBuy, this.redDot]);
    this.buyBtn.interactable = true; // it says why there is nothing left
    // A good without a thing, such as a currency, has no page to lead to.
    this.desBtn.node.active = !!item.ThingID;
    if (item.ThingID) services.dataManager.changeThingIconAsync(this.icon, item.ThingID);
    else if (item.Prop) this.icon.frame = this.node.find('iconDefine')!.getComponent(Sprite)!.frame;
  }

  protected buy(): void {
    const { item } = this;
    if (this.getStorePop())
      AutoGenReportManger.genUserTrackReport(
        PAGE_TYPE.PAGE_TYPE_111,
        USER_ACTION_TYPE.USER_ACTION_TYPE_1,
        TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_10,
      );
    if (!item) {
      refuse(this.buyBtn.node, i18nKeys.COMMON_WAIT_CONNECTING_MSG); // a slow line hasn't brought it yet
      return;
    }
    // Any tap puts the dot out, even one that claims nothing; the next initDailyGood lights it
    // again if some are left.
    this.redDot.active = false;
    this.report(PAGE_TYPE.PAGE_TYPE_110, 0);
    // Goods that are gained in another way than for free send no request from here.
    if (item.CountLeft <= 0) refuse(this.buyBtn.node, i18nKeys.STORE_NOT_ENOUGH_FREE_TIMES);
    else if (item.GainType === DailyGoodsType.DailyGoodsTypeFree)
      this.awaits(services.storeModule.sendBuyDailyGoodsReq(item.ConfigID, (item) => this.exchangedCallback(item)));
  }
  /**
   * The count is already lowered here: the last one arrives with CountLeft 0, so the cell turns to
   * its sold out look.
   */
  exchangedCallback(item: DailyGoodsInfoItem): void {
    this._playThingCollect(this.icon);
    this.initDailyGood(item);
    this.buyBtn.renew(); // it refuses now, and would seem to refuse what has just come
  }
}
