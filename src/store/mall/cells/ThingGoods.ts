import { services } from '../../../core/services.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Sprite } from '../../../engine/Sprite.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import { AutoGenReportManger } from '../../../report/AutoGenReportManger.ts';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../../report/gen/codes.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { tellWhenSlow } from '../../../ui/tips/tellWhenSlow.ts';
import { toast } from '../../../ui/tips/toast.ts';
import { BaseGoodsHandler } from '../../purchases/BaseGoodsHandler.ts';

/** what the event log adds to a thing's kind */
const PRODUCT = 100_000;

/** A thing that can be bought a few times. */
export abstract class ThingGoods extends BaseGoodsHandler {
  buyBtn!: Button;
  /** leads to the thing's page in the book */
  desBtn!: Button;
  icon!: Sprite;
  /** the mark of what is sold out */
  spDone!: Node;
  /** a purchase that isn't answered yet */
  private isBuying = false;

  protected abstract readonly thing: number;

  protected onLoad(): void {
    this.buyBtn.node.on('click', this.press, this);
    this.desBtn.node.on('click', () => services.bookModule.reInitialize(this.thing), this);
  }
  private press(): void {
    if (this.isOver()) toast(i18nKeys.COMMON_WAIT_CONNECTING_MSG);
    else if (!this.isBuying) this.buy();
  }
  /** Whether others have taken its place, of which the server still has to tell. */
  protected isOver(): boolean {
    return false;
  }
  protected abstract buy(): void;

  protected showThing(left: number, count: Label, others: readonly Node[]): void {
    services.dataManager.changeThingIconAsync(this.icon, this.thing);
    this.showLeft(left, count, others);
  }
  protected showLeft(left: number, count: Label, others: readonly Node[]): void {
    for (const shown of [count.node, ...others]) shown.active = left > 0;
    this.spDone.active = left <= 0;
    this.buyBtn.interactable = left > 0;
    count.text = i18n.t(i18nKeys.STORE_REMAIN_TIMES, left);
  }

  protected report(page: number, cost: number): void {
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: page,
      user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_3,
      trigger_time: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
      product_id: this.thing + PRODUCT,
      cost,
    });
  }
  /** Taps do nothing until the answer is there, or a second one would pay for what may be sold out. */
  protected async awaits(purchase: Promise<void>): Promise<void> {
    this.isBuying = true;
    await tellWhenSlow(purchase);
    this.isBuying = false;
  }
}
