/*
 * Fills one page of a shelf from a GoodsInfo, and shows either the button with the discount or the
 * reason why the pack can't be bought. A pack's own count doesn't tell that reason, so init asks
 * itemSupplyModule which pack of the shelf is next. The countdown comes from the same module and
 * is read again each second. A purchase hands the module's refresh over as its callback.
 */
import type { ItemInfoHandler } from '../../../board/book/ItemInfoHandler.ts';
import { BaseComponent } from '../../../core/BaseComponent.ts';
import { Formatter } from '../../../core/Formatter.ts';
import { services } from '../../../core/services.ts';
import { textOrKey } from '../../../core/tables/tableText.ts';
import { TIME_TYPE } from '../../../core/time/TIME_TYPE.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import { PayScene, UniPropType } from '../../../net/schema/enums.ts';
import type { GoodsInfo } from '../../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../../report/gen/codes.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { discountMark, fullPrice } from '../../packs/discount.ts';

/** One pack of a supply shelf. */
export class PackInfoHandler extends BaseComponent {
  static override readonly type = 'PackInfoHandler';
  buyBtn!: Button;
  /** in the button's place: why it can't be bought */
  buyTip!: Label;
  price!: Label;
  items: readonly ItemInfoHandler[] = [];
  timeNode!: Node;
  timeDownLab!: Label;
  /** the seal with the discount, and the full price */
  offPriceNode!: Node;
  priceInt!: Label;
  priceFloat!: Label;
  offPriceLab!: Label;
  titleLab!: Label;
  /**
   * Set by init, which must have run before a click, since buy reads it.
   */
  private good!: GoodsInfo;

  protected onLoad(): void {
    this.buyBtn.node.on('click', this.buy, this);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }

  init(good: GoodsInfo): void {
    this.good = good;
    this.timeNode.active = good.NextRefreshTime > 0;
    if (good.NextRefreshTime > 0) {
      services.timeManager.register(this, TIME_TYPE.SECOND);
      // Without this the label would keep its old text until the first tick.
      this.uniUpdate();
    }
    this.showGood(good);

    const isLeft = good.CountLeft > 0;
    const current = services.itemSupplyModule.getCurPacksLevel(good.Type);
    // No count left means either bought or still locked. With counts 0, 1, 0 the current place is
    // 1: the pack with Index 0 is bought, as 1 > 0, and the one with Index 2 waits for the one
    // before it. A current place of -1 means that all are bought. This holds as long as Index
    // counts from 0 in the order of the module's list.
    const isBought = current < 0 || current > good.Index;
    this.buyBtn.node.active = this.offPriceNode.active = isLeft;
    this.buyTip.node.active = !isLeft;
    this.buyTip.text = i18n.t(isBought ? i18nKeys.STORE_ALREADY_BOUGHT : i18nKeys.STORE_BUY_PREV_LEVEL_TO_UNLOCK);
  }
  /**
   * Label is here the goods' own field, from which both the full price and the seal are made, not
   * the text component.
   */
  private showGood({ Name, Price, Label, Props }: GoodsInfo): void {
    this.titleLab.text = textOrKey(Name);
    this.price.text = `${i18n.t(i18nKeys.COMMON_DOLLAR_SYMBOL)}${Price}`;
    this.offPriceLab.text = fullPrice(Price, Label);
    [this.priceInt.text, this.priceFloat.text] = discountMark(Label);
    for (const [i, item] of this.items.entries()) {
      const prop = Props[i];
      item.node.active = !!prop;
      // With fewer props than cells the remaining cells stay hidden; props beyond the cells aren't
      // shown.
      if (!prop) continue;
      item.setUniProp(prop);
      item.setDesBtnState(prop.Type === UniPropType.UniPropTypeThing, prop.ID);
    }
  }
  uniUpdate(): void {
    // The module's time includes its spare seconds: with 60 seconds to go it starts from 65.
    this.timeDownLab.text = Formatter.formatTimeStr(Math.max(0, services.itemSupplyModule.time));
  }

  private buy(): void {
    const { itemSupplyModule, storeModule } = services;
    const { Description, GiftPackId } = this.good;
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_102, USER_ACTION_TYPE.USER_ACTION_TYPE_2);
    storeModule.buyGiftPack2(GiftPackId, Description, PayScene.PaySceneChargerPack, () => itemSupplyModule.refresh());
  }
}
