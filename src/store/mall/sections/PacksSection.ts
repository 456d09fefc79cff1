import { BaseComponent } from '../../../core/BaseComponent.ts';
import { services } from '../../../core/services.ts';
import type { CoinPackHandler } from '../cells/CoinPackHandler.ts';

/** as gift packs name gold, diamonds and advert tickets, in the order in which a pack is looked through */
const CURRENCIES = ['silver', 'gold', 'adTicket'] as const;

/** The packs of one currency. */
export class PacksSection extends BaseComponent {
  static override readonly type = 'PacksSection';
  currency!: (typeof CURRENCIES)[number];
  /** by the packs' order */
  goods: readonly CoinPackHandler[] = [];

  protected onEnable(): void {
    for (const cell of this.goods) cell.node.active = false;
    for (const pack of services.storeModule.buyCoinPacks) {
      const { id, order, giftPack } = pack;
      if (!giftPack) this.logger.error('there is no gift pack for the currency pack', id);
      else if (CURRENCIES.find((currency) => giftPack[currency]) === this.currency) {
        const cell = this.goods[order];
        if (!cell) this.logger.error('there is no cell for the currency pack', id, order);
        else {
          cell.node.active = true;
          cell.init(pack);
        }
      }
    }
  }
}
