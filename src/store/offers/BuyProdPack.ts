/*
 * Fills one producer pack's cells and sends its order when the player taps. Its owner calls
 * setProps with an offer, which is kept for the tap handler, then setCutOff with the discount
 * label, and writes price and countdown straight into the public fields. A tap is reported first,
 * then checked, and then goes to the store, whose callback asks for the producer packs' status
 * again.
 */
import { showProducer } from '../../board/producer/showProducer.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { PayScene, UniPropType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { CountDown } from '../../ui/progress/CountDown.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { discountParts } from '../packs/discount.ts';
import type { BuyProdData } from './BuyProdData.ts';

/** seconds for which a tap keeps the button from a second one */
const REST = 2;

/** One producer pack. */
export class BuyProdPack extends BaseComponent {
  static override readonly type = 'ui.BuyProdPack';
  thing!: RewardItem;
  thingName!: Label;
  thingLvl!: Label;
  prop!: RewardItem;
  propName!: Label;
  price!: Label;
  cutHead!: Label;
  cutBody!: Label;
  cd!: CountDown;
  buy!: Button;
  private offer: BuyProdData | null = null;

  protected onLoad(): void {
    this.buy.node.on('click', this.onBuy, this);
  }

  /**
   * Things and properties go to separate cells. Of two entries of one kind the later wins, and a
   * kind that the offer lacks leaves its cell with what an earlier call put there.
   */
  setProps(offer: BuyProdData): void {
    this.offer = offer;
    const { dataManager } = services;
    for (const { Type, ID, Num } of offer.uniProp)
      if (Type === UniPropType.UniPropTypeThing) {
        showProducer(this.thing, ID);
        // Falls back to level 1 when there are no attributes for this ID.
        this.thingLvl.text = `Lv.${dataManager.findThingAttr(ID)?.level ?? 1}`;
        this.thingName.text = offer.className;
      } else if (Type === UniPropType.UniPropTypeProperty) {
        this.prop.setProperty(ID, PROPERTY_LEVEL.POP, Num);
        this.propName.text = dataManager.property.propertyName(ID);
      }
  }
  setCutOff(label: string): void {
    [this.cutHead.text, this.cutBody.text] = discountParts(label);
    // A label that yields no second part hides that part's node.
    this.cutBody.node.active = !!this.cutBody.text;
  }

  private onBuy(): void {
    const { giftPackManager, moduleManager, storeModule } = services;
    // Without an offer these become 0: the tap is still reported, and the check of thingID then
    // ends it before the button rests or an order goes out.
    const { giftPackId = 0, thingID = 0, price = 0 } = this.offer ?? {};
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: PAGE_TYPE.PAGE_TYPE_514,
      user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_2,
      product_id: giftPackId,
      gear: thingID,
      cost: price,
    });
    if (!thingID) {
      this.logger.error('buyData is bad');
      return;
    }
    // The button is blocked before the order is sent. It comes back after REST seconds by the
    // timer alone, whatever has become of the order.
    this.buy.interactable = false;
    this.scheduleOnce(() => {
      this.buy.interactable = true;
    }, REST);
    const title = giftPackManager.get(giftPackId)?.attr.desc ?? '';
    // the order names the producer, of which the server knows the pack
    storeModule.buyGiftPack2(thingID, title, PayScene.PaySceneProducerPack, () =>
      moduleManager.buyProdModule.sendProducerPackStatusReq(),
    );
  }
}
