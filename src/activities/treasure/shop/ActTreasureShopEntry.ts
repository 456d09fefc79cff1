import { PopupId } from '../../../core/PopupId.ts';
import { services } from '../../../core/services.ts';
import { TIME_TYPE } from '../../../core/time/TIME_TYPE.ts';
import { PAGE_TYPE } from '../../../report/gen/codes.ts';
import { ActTreasureEntry } from '../ActTreasureEntry.ts';
import { ACT_TREASURE_DAILY_SHOP_OPEN } from '../ActTreasureModule.ts';
import type { ActTreasureShopPop } from './ActTreasureShopPop.ts';

/** The way from the climb to its shop, which closes with the hunt. */
export class ActTreasureShopEntry extends ActTreasureEntry {
  static override readonly type = 'ui.ActTreasureShopEntry';
  protected readonly popup = PopupId.ACT_TREASURE_SHOP_POP;
  protected readonly counter = ACT_TREASURE_DAILY_SHOP_OPEN;
  protected readonly page = PAGE_TYPE.PAGE_TYPE_510;

  protected override onLoad(): void {
    super.onLoad();
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  uniUpdate(): void {
    this.refresh();
    const { moduleManager, popupManager } = services;
    if (moduleManager.actTreasureModule.isOnline) return;
    const shop = popupManager?.getExistsPopup(this.popup)?.popup as ActTreasureShopPop | null | undefined;
    shop?.closeIfNotBusy();
  }
}
