/*
 * Presents one daily pack as a cell and sells it. The owner passes the pack to initDailyInfo,
 * which writes the prices and rewards and then calls refresh for the bought state. A tap reports
 * the pack and orders it; the store's callback sets the status on the shared pack object and draws
 * the state again.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { GiftPackStatus, PayScene } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { inFull } from '../packs/discount.ts';
import type { GiftPack } from '../packs/GiftPack.ts';
import { contentsOf, DAILY_ORDER } from './contents.ts';
import { dailyCost } from './dailyCost.ts';

/** A daily pack as a cell of the popup that sells power. */
export class DailyInfoHandler extends BaseComponent {
  static override readonly type = 'DailyInfoHandler';
  offPriceLab!: Label;
  price!: Label;
  priceInt!: Label;
  priceNode!: Node;
  /** the mark of a bought one */
  hook!: Node;
  buyBtn!: Button;
  items!: readonly RewardItem[];
  pack: GiftPack | null = null;

  protected onLoad(): void {
    this.buyBtn.node.on('click', this.onBuy, this);
  }

  initDailyInfo(pack: GiftPack): void {
    this.pack = pack;
    const { price, label } = pack.attr;
    this.priceInt.text = label;
    // The label is read as a percentage of the price and the result rounded up: a price of 5 with
    // label "300" gives 15, and 0.99 gives 2.97, shown from 3. The label must be numeric text, or
    // the result is NaN.
    this.offPriceLab.text = inFull(Math.ceil((price * Number(label)) / 100));
    this.price.text = `${i18n.t(i18nKeys.COMMON_DOLLAR_SYMBOL)}${price}`;
    const rewards = contentsOf(pack.attr, DAILY_ORDER);
    for (const [i, cell] of this.items.entries()) {
      // Cells without a reward are hidden; rewards beyond the last cell are dropped without a
      // warning.
      cell.node.active = i < rewards.length;
      if (rewards[i]) cell.setUniProp(rewards[i]);
    }
    this.refresh();
  }
  refresh(): void {
    // With no pack yet this is false, and the cell looks as if it could be bought.
    const isBought = this.pack?.status === GiftPackStatus.Bought;
    this.priceNode.active = this.buyBtn.interactable = !isBought;
    this.hook.active = isBought;
  }

  private onBuy(): void {
    const { pack } = this;
    if (!pack) {
      this.logger.debug('invalid param');
      return;
    }
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: PAGE_TYPE.PAGE_TYPE_5003,
      user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_2,
      product_id: pack.id,
      cost: dailyCost(pack),
    });
    services.storeModule.buyGiftPack2(pack.id, pack.attr.desc, PayScene.PayScenePowerCharger, () => {
      pack.status = GiftPackStatus.Bought;
      // The answer may come after the cell is gone. The pack is marked in either case, but the
      // nodes are touched only while the component is valid.
      if (this.isValid) this.refresh();
    });
  }
}
