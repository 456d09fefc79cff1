/*
 * Shows one thing of the current selection with its price and sells it. A tap passes the base
 * class's checks, then checkCanBuy, and only then is the request sent. The store module lowers the
 * count on the shared record and hands it back, and the cell is drawn again from it.
 */
import { services } from '../../../core/services.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Sprite } from '../../../engine/Sprite.ts';
import { MONEY_TYPE, PropertyType } from '../../../net/schema/enums.ts';
import { PAGE_TYPE } from '../../../report/gen/codes.ts';
import type { LimitedSupply } from '../LimitedSupplyData.ts';
import { ThingGoods } from './ThingGoods.ts';

/** A thing of the limited supply, for gold or diamonds. */
export class LimitedSupplyHandler extends ThingGoods {
  static override readonly type = 'LimitedSupplyHandler';
  priceLabel!: Label;
  priceIcon!: Sprite;
  frequencyLabel!: Label;
  /** shown while there are some left */
  buyNode!: Node;
  private record: LimitedSupply | null = null;

  protected get thing(): number {
    return this.record?.thingID ?? 0;
  }
  /**
   * Whatever isn't marked as diamonds is paid in gold, and so is a cell without a record.
   */
  private get currency(): PropertyType {
    return this.record?.type === MONEY_TYPE.MONEY_TYPE_DIAMOND ? PropertyType.Diamond : PropertyType.Gold;
  }

  initLimitedSupply(record: LimitedSupply): void {
    // Comes first because showThing and currency both read it.
    this.record = record;
    this.showThing(record.frequency, this.frequencyLabel, [this.buyNode]);
    this.priceLabel.text = `X${record.price}`;
    this.priceIcon.frame = services.projectConfig.getPropertyTypeInfo(this.currency)?.spriteFrame ?? null;
  }

  protected override isOver(): boolean {
    // With no selection loaded the time left counts as 0, so a tap gets the message to wait and
    // buys nothing.
    return (services.storeModule.limitedSale?.getTimeToRefresh() ?? 0) <= 0;
  }
  protected buy(): void {
    if (!this.thing) return;
    const { storeModule } = services;
    const { price } = this.record!;
    // Logged before the balance is checked, so taps that can't be paid for are recorded too.
    this.report(PAGE_TYPE.PAGE_TYPE_114, price);
    // The block on further taps starts inside the callback, so a tap that never gets past this
    // check doesn't lock the button.
    storeModule.checkCanBuy(this.currency, price, () =>
      this.awaits(storeModule.sendBuyLimitedSaleReq([this.thing], (record) => this.exchangedCallback(record))),
    );
  }
  exchangedCallback(record: LimitedSupply): void {
    this._playThingCollect(this.icon);
    this.initLimitedSupply(record);
  }
}
