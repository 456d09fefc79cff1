import { services } from '../../../core/services.ts';
import { TimeUtil } from '../../../core/time/TimeUtil.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Node } from '../../../engine/Node.ts';
import { PropertyType } from '../../../net/schema/enums.ts';
import { PAGE_TYPE } from '../../../report/gen/codes.ts';
import type { ValuableData } from '../Mall.ts';
import { ThingGoods } from './ThingGoods.ts';

/** A tool for diamonds. */
export class ValuablesHandler extends ThingGoods {
  static override readonly type = 'ValuablesHandler';
  priceLabel!: Label;
  count!: Label;
  /** shown while there are some left */
  buyNode!: Node;
  private record: ValuableData | null = null;

  protected get thing(): number {
    return this.record?.thingId ?? 0;
  }

  initValuable(record: ValuableData): void {
    this.record = record;
    this.showThing(record.frequency, this.count, [this.buyNode]);
    this.priceLabel.text = `X${record.price}`;
  }

  protected override isOver(): boolean {
    const { valuables } = services.storeModule;
    return !!valuables && !TimeUtil.isToay(new Date(valuables.refreshTime).getTime());
  }
  protected buy(): void {
    if (!this.thing) return;
    const { storeModule } = services;
    const { price } = this.record!;
    this.report(PAGE_TYPE.PAGE_TYPE_115, price);
    storeModule.checkCanBuy(PropertyType.Diamond, price, () =>
      this.awaits(storeModule.sendBuyMallValuablesReq([this.thing], (record) => this.exchangedCallback(record))),
    );
  }
  exchangedCallback(record: ValuableData): void {
    this._playThingCollect(this.icon);
    this.initValuable(record);
  }
}
