import { services } from '../../core/services.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { GoodsInfo, UniProp } from '../../net/schema/gen/gamesrv.ts';

/** seconds that an offer stays here after its end on the server, which is asked by then */
const GRACE = 3;

/** A producer that is offered once more, with currencies. */
export class BuyProdData {
  readonly uniProp: readonly UniProp[];
  /** the producer's kind */
  readonly thingID: number;
  private readonly category: number;
  readonly cutOff: string;
  readonly price: number;
  /** seconds of the server's clock */
  readonly endTime: number;
  readonly giftPackId: number;

  constructor({ Props, Label, GiftPackId, NextRefreshTime, Price }: GoodsInfo) {
    const { dataManager, giftPackManager } = services;
    this.uniProp = Props;
    this.thingID = Props.findLast(({ Type }) => Type === UniPropType.UniPropTypeThing)?.ID ?? 0;
    this.category = dataManager.findThingAttr(this.thingID)?.category ?? 0;
    this.cutOff = Label;
    this.price = giftPackManager.get(GiftPackId)?.attr.price ?? Price;
    this.endTime = NextRefreshTime + GRACE;
    this.giftPackId = GiftPackId;
  }
  get className(): string {
    return services.moduleManager.galleryModule.findClass(this.category)?.name ?? '';
  }
  get cd(): number {
    return this.endTime - services.timeHolder.getTimeSec();
  }
}
