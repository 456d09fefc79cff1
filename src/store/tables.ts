/*
 * Spreads the store's tables over the modules that work with them, partly as raw rows and partly
 * wrapped in objects. The lists are appended to, so a table handed over twice would stand there
 * twice.
 */
import { services } from '../core/services.ts';
import type { TableProcessors } from '../core/tables/TableManager.ts';
import { CoinGiftPack } from './mall/CoinGiftPack.ts';
import { GiftPack } from './packs/GiftPack.ts';
import { GiftPackAttr } from './packs/GiftPackAttr.ts';

export const storeTables: TableProcessors = {
  GiftPack(table) {
    services.dataManager.giftPacks = table;
    for (const row of table.Ary) {
      const attr = new GiftPackAttr(row);
      // The list and the GiftPack share this one object, so a change to it is seen through both.
      services.dataManager.giftPack.push(attr);
      services.giftPackManager.set(row.ID, new GiftPack(attr));
    }
  },
  BuyCoin(table) {
    services.dataManager.buyCoins = table;
    const packs = table.Ary.map(({ ID, Tag, Order }) => new CoinGiftPack(ID, Tag, Order));
    services.storeModule.buyCoinPacks.push(...packs);
  },
  LimitedSupply(table) {
    services.dataManager.limitedSupplyAry = table;
    // The rows themselves are passed on, not copies, so both places hold the same objects.
    services.storeModule.limitedSaleCfg.push(...table.Ary);
  },
  Valuables(table) {
    services.dataManager.valuablesAry = table;
    services.dataManager.valuables.push(...table.Ary);
  },
  AdvertCollectionLevel({ Ary }) {
    services.adActiveModule.AdvertCollections.push(...Ary);
  },
  ChapterGiftPack({ Ary }) {
    services.unitAwardModule.chapterGiftPacks.push(...Ary);
  },
};
