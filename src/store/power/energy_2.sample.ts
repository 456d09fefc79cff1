import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import type { Node } from '../../engine/Node.ts';
import { GiftPackCategory } from '../../net/schema/configEnums.ts';
import { GiftPackStatus, PropertyType } from '../../net/schema/enums.ts';
import { BuyCoinConfigAry, GiftPackConfigAry } from '../../net/schema/gen/config.ts';
import { GetQuickPayInfoRsp } from '../../net/schema/gen/gamesrv.ts';
import { fillAdverts } from '../adverts/sampleAdverts.ts';
import { sampleCards } from '../cards/vip_info.sample.ts';
import { samplePacks } from '../offers/samplePacks.ts';
import { storeTables } from '../tables.ts';
import { Energy2Pop } from './Energy2Pop.ts';

/** Shows a page; so many packs of the day were bought. */
function open(root: Node, page: number, bought: number): void {
  PlatformConfig.GIFT_PACK = true;
  fillAdverts();
  sampleCards(0, 0);
  const { energyModule, eventMgr, giftPackManager } = services;
  const diamonds = [
    [2101, 1, 50],
    [2103, 6, 330],
  ] as const;
  const Ary = diamonds.map(([ID, Price, Num]) => ({
    ID,
    Price,
    Category: GiftPackCategory.ShopCoinPack,
    Property: [{ Type: PropertyType.Diamond, Num }],
  }));
  storeTables.GiftPack!(GiftPackConfigAry.fromPartial({ Ary }));
  storeTables.BuyCoin!(BuyCoinConfigAry.fromPartial({ Ary: Ary.map(({ ID }) => ({ ID, Order: (ID % 100) - 1 })) }));
  for (const [i, pack] of samplePacks().daily.entries()) {
    if (i < bought) pack.status = GiftPackStatus.Bought;
    giftPackManager.set(pack.id, pack);
  }
  energyModule.setQuickPayInfo(GetQuickPayInfoRsp.fromPartial({ Diamonds: 10, DiamondPowerCount: 60 }));
  const popup = root.getComponent(Energy2Pop)!;
  eventMgr.emit(EVT.AFTER_BONUS_USER_GIFT_PACK_RSP);
  popup.onInit();
  popup.pages.turnTo(page, 0);
}

const sample: Sample = (root) => open(root, 0, 0);
export default sample;

export const onePackLeft: Sample = (root) => open(root, 0, 2);

export const allPacksBought: Sample = (root) => open(root, 0, 3);

export const monthCard: Sample = (root) => open(root, 1, 0);
