import { EVT } from '../../../core/EVT.ts';
import { PlatformConfig } from '../../../core/PlatformConfig.ts';
import { PopupId } from '../../../core/PopupId.ts';
import { Singleton } from '../../../core/Singleton.ts';
import { services } from '../../../core/services.ts';
import { TIME_TYPE } from '../../../core/time/TIME_TYPE.ts';
import { ShopShelfType } from '../../../net/schema/enums.ts';
import type { GoodsInfo } from '../../../net/schema/gen/gamesrv.ts';

/** seconds after which the shelves have surely changed, or after which a lost question is asked again */
const SPARE = 5;

/** The charger packs, which fill up producers. On each of their four shelves one can be bought after the other. */
export class ItemSupplyModule extends Singleton<ItemSupplyModule>() {
  readonly plantPacks: GoodsInfo[] = [];
  readonly medicamentPacks: GoodsInfo[] = [];
  readonly costumePacks: GoodsInfo[] = [];
  readonly bagPacks: GoodsInfo[] = [];
  /** seconds until the shelves change */
  time = 0;
  /** the shelves were asked for after a purchase */
  isRefreshGiftInfo = false;
  /** the popup closed because the shelves change, and comes back with the new ones */
  private reopens = false;
  private closing: Promise<void> | undefined;

  initialize(): void {
    if (!PlatformConfig.GIFT_PACK) return;
    services.eventMgr.on(EVT.PAY_SUCCESS, this.whenPaid, this);
    services.eventMgr.on(EVT.SHOP_SHELF_UPDATED, this.whenUpdated, this);
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }

  /** The goods of one of its shelves. */
  packsOf(shelf: ShopShelfType): GoodsInfo[] | undefined {
    return {
      [ShopShelfType.ShopShelfTypeBotanyCharger]: this.plantPacks,
      [ShopShelfType.ShopShelfTypeMedicamentCharger]: this.medicamentPacks,
      [ShopShelfType.ShopShelfTypeClothesCharger]: this.costumePacks,
      [ShopShelfType.ShopShelfTypeBagCharger]: this.bagPacks,
    }[shelf as number];
  }
  /** The place of the pack that can be bought now, -1 when all are. */
  getCurPacksLevel(shelf: ShopShelfType): number {
    return this.packsOf(shelf)?.findIndex(({ CountLeft }) => CountLeft > 0) ?? 0;
  }
  reset(): void {
    for (const packs of [this.plantPacks, this.medicamentPacks, this.costumePacks, this.bagPacks]) packs.length = 0;
  }

  setTime(): void {
    const end = this.plantPacks[0]?.NextRefreshTime ?? 0;
    this.time = end ? Math.max(SPARE, end - services.timeHolder.getTimeSec() + SPARE) : 0;
  }
  uniUpdate(seconds: number): void {
    if (this.time <= 0) return;
    this.time -= seconds;
    if (this.time > 0) return;
    this.reopens = !!services.popupManager?.isPopupExists(PopupId.ITEM_SUPPLY);
    this.refresh();
  }

  /** Empties the shelves, closes the popup, and asks until the server has told what stands there now. */
  refresh(): void {
    const { gameManager, popupManager } = services;
    this.reset();
    this.closing = popupManager?.closeById(PopupId.ITEM_SUPPLY);
    gameManager?.shopModule.askForInfo();
    this.time = SPARE;
  }
  private whenPaid(): void {
    if (this.isRefreshGiftInfo) return;
    this.isRefreshGiftInfo = true;
    this.refresh();
  }
  private async whenUpdated(): Promise<void> {
    this.isRefreshGiftInfo = false;
    if (!this.plantPacks.length) this.time = 0;
    if (!this.reopens) return;
    this.reopens = false;
    await this.closing;
    services.popupManager?.open(PopupId.ITEM_SUPPLY);
  }
}
