import { BaseComponent } from '../../../core/BaseComponent.ts';
import { EVT } from '../../../core/EVT.ts';
import { PopupId } from '../../../core/PopupId.ts';
import { services } from '../../../core/services.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import { isRefused } from '../../../net/NetworkAgent.ts';
import { LimitedSaleRefreshType, PropertyType } from '../../../net/schema/enums.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import type { TipsParam } from '../../../ui/popups/TipsParam.ts';
import { refuse } from '../../../ui/tips/refuse.ts';
import { tellWhenSlow } from '../../../ui/tips/tellWhenSlow.ts';
import { toast } from '../../../ui/tips/toast.ts';
import type { LimitedSupplyHandler } from '../cells/LimitedSupplyHandler.ts';
import type { RefreshTime } from '../RefreshTime.ts';
import { lackDiamonds } from './lackDiamonds.ts';

/** The limited supply. Another selection comes by itself, for diamonds or for an advert. */
export class SupplySection extends BaseComponent {
  static override readonly type = 'SupplySection';
  goods: readonly LimitedSupplyHandler[] = [];
  time!: RefreshTime;
  refreshBtn!: Button;

  protected onLoad(): void {
    this.refreshBtn.node.on('click', this.askToRefresh, this);
    this.onEvent(EVT.LIMITED_SUPPLY_REFRESH, this.refresh);
  }
  protected onEnable(): void {
    this.refresh();
  }
  private refresh(): void {
    const { storeModule } = services;
    const { limitedSale, limitedSaleItems } = storeModule;
    for (const [i, cell] of this.goods.entries()) {
      const record = limitedSaleItems[i];
      cell.node.active = !!record;
      if (record) cell.initLimitedSupply(record);
    }
    if (limitedSale) this.time.set(limitedSale.refreshTime, () => storeModule.refreshSupplyCur());
  }

  /** Pays when the question has closed, since the hint to too few diamonds needs the same dialog. */
  private async askToRefresh(): Promise<void> {
    const { limitedSale } = services.storeModule;
    if (!limitedSale) {
      refuse(this.refreshBtn.node, i18nKeys.COMMON_WAIT_CONNECTING_MSG); // a slow line hasn't brought it yet
      return;
    }
    const { refreshCost } = limitedSale;
    let isConfirmed = false;
    const func = () => {
      isConfirmed = true;
    };
    const param: TipsParam = [
      i18n.t(i18nKeys.COMMON_REFRESH),
      { type: 3, tip: i18n.t(i18nKeys.STORE_REFRESH_CONFIRM_MSG), icon: '' },
      { active: false },
      { active: true, icon: `${PropertyType.Diamond}`, name: `X${refreshCost}`, func },
    ];
    await services.popupManager?.openUntilClosed(PopupId.REFRESH_CONFIRM, { data: { param } });
    if (!isConfirmed) return;
    this.refreshBtn.interactable = false; // or one could pay again while the line is slow
    await this.pay(refreshCost);
    this.refreshBtn.interactable = true;
  }
  private async pay(cost: number): Promise<void> {
    const { dataManager, storeModule } = services;
    const missing = cost - dataManager.property.diamond;
    if (missing > 0) {
      lackDiamonds(missing);
      return;
    }
    const { LimitedSaleRefreshTypeDiamond } = LimitedSaleRefreshType;
    const reply = await tellWhenSlow(storeModule.sendRefreshLimitedSaleReq(LimitedSaleRefreshTypeDiamond));
    // over a slow line the player may have left the store
    if (reply && !isRefused(reply) && this.node.activeInTree) toast(i18nKeys.STORE_REFRESH_COST_DIAMOND_MSG, `${cost}`);
  }
}
