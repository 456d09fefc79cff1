/*
 * Fills one cell of the store with a currency pack and sells it. init derives the currency, amount
 * and price from the pack's table row, and buy hands the pack to the store module and then logs
 * the tap. The badge depends on first purchase flags kept in the store module, so it is worked out
 * anew after init, after the server's status arrives and after a purchase.
 */
import { BaseComponent } from '../../../core/BaseComponent.ts';
import { EVT } from '../../../core/EVT.ts';
import { PROPERTY_LEVEL } from '../../../core/PROPERTY_LEVEL.ts';
import { services } from '../../../core/services.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Sprite } from '../../../engine/Sprite.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import { GiftPackCategory } from '../../../net/schema/configEnums.ts';
import { PayScene, PropertyType } from '../../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../../report/gen/codes.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import type { CoinGiftPack } from '../CoinGiftPack.ts';

/** A pack of one currency. Its badge repeats the amount while the first purchase brings it twice. */
export class CoinPackHandler extends BaseComponent {
  static override readonly type = 'CoinPackHandler';
  buyBtn!: Button;
  priceLabel!: Label;
  icon!: Sprite;
  countLabel!: Label;
  /**
   * This and the label stay null in cells without a badge, and the code below then leaves them
   * out.
   */
  offNode: Node | null = null;
  offLabel: Label | null = null;
  private pack: CoinGiftPack | null = null;

  protected onLoad(): void {
    this.buyBtn.node.on('click', this.buy, this);
    this.onEvent(EVT.GET_USER_SHOP_COIN_STATUS_RSP, this.showBadge);
  }

  init(pack: CoinGiftPack): void {
    this.pack = pack;
    // Before the tables are there everything falls back to 0, so the cell shows a price and an
    // amount of 0.
    const { price = 0, silver = 0, gold = 0, adTicket = 0 } = pack.giftPack ?? {};
    const coins = [
      [PropertyType.Gold, silver],
      [PropertyType.Diamond, gold],
    ] as const;
    // The first amount that isn't 0 decides: silver 0 and gold 60 show 60 diamonds, while silver
    // 500 and gold 60 show just the 500. With both at 0 the pack counts as advert tickets.
    const [type, amount] = coins.find(([, count]) => count) ?? [PropertyType.AdvertTicket, adTicket];
    this.priceLabel.text = i18n.t(i18nKeys.COMMON_DOLLAR_PRICE, price);
    this.countLabel.text = `${amount}`;
    if (this.offLabel) this.offLabel.text = `+${amount}`;
    this.icon.frame = services.projectConfig.getPropertyTypeInfo(type)?.spriteFrame ?? null;
    // The cell's order picks the level of the picture: order 2 asks for the one two above MALL_1.
    services.dataManager.changeProperty(this.icon, type, PROPERTY_LEVEL.MALL_1 + pack.order);
    this.showBadge();
  }
  private showBadge(): void {
    const { pack, offNode } = this;
    if (!offNode) return;
    // A pack whose id has no entry yet counts as bought before, so no bonus is promised until the
    // server confirms it.
    offNode.active =
      !!pack?.giftPack &&
      pack.giftPack.category !== GiftPackCategory.AdTicktPack &&
      !!services.storeModule.goodsFirstBuyInfo[pack.id];
  }

  private async buy(): Promise<void> {
    const { pack } = this;
    if (!pack?.giftPack) {
      this.logger.warn('there is no pack yet');
      return;
    }
    const { storeModule } = services;
    const { name, price } = pack.giftPack;
    if (await storeModule.buyGiftPack(pack.id, name, PayScene.PayScenePowerCharger)) {
      // Cleared on this side, so the badge goes without waiting for another status from the
      // server.
      storeModule.goodsFirstBuyInfo[pack.id] = false;
      this.showBadge();
    }
    // Reached whether or not the purchase went through, so it records the attempt and not a sale.
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: PAGE_TYPE.PAGE_TYPE_5003,
      user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_2,
      product_id: pack.id,
      cost: price,
    });
  }
}
