/*
 * Spreads the module's offers over the tabs and keeps them up to date. Opening fills the tabs; a
 * status event or an offer that runs out goes through refresh, which fills them again and closes
 * the popup once no tab is visible. The list itself lives in the module, so an expired offer is
 * taken out there and not just hidden here.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { TabViewNew } from '../../ui/buttons/TabViewNew.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { BuyProdPack } from './BuyProdPack.ts';

/** The producer packs, each on a tab. */
export class BuyProdPop extends BasePop {
  static override readonly type = 'pop.BuyProdPop';
  tabView!: TabViewNew;
  /** by tab */
  packs!: readonly BuyProdPack[];

  private get module() {
    return services.moduleManager.buyProdModule;
  }
  protected override onLoad(): void {
    super.onLoad();
    this.onEvent(EVT.BUY_PROD_STATUS_REFRESH, this.refresh);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.showTabs();
  }

  /** Without an offer there is nothing to stay for. */
  private refresh(): void {
    this.showTabs();
    if (!this.tabView.hasVisible()) this.close();
  }
  private showTabs(): void {
    const { data } = this.module;
    // Starts from nothing, so that a tab whose offer has gone doesn't stay visible.
    this.tabView.hideAll();
    for (const [i, page] of this.packs.entries()) {
      // Tab, page and offer share one index, so the order of the list decides the tab.
      const offer = data[i];
      if (!offer || offer.cd <= 0) continue;
      this.tabView.setVisible(i, true);
      const tab = this.tabView.btnTabs[i];
      if (tab) tab.title = offer.className;
      page.setProps(offer);
      page.price.text = `${offer.price}`;
      page.setCutOff(offer.cutOff);
      page.cd.init(TIME_TYPE.SECOND);
      page.cd.set(offer.cd, () => {
        // Drops the offer by identity. The rest move up: of offers A and B, B takes tab 0 when A
        // ends, which is why refresh fills the tabs anew.
        this.module.data = this.module.data.filter((other) => other !== offer);
        this.refresh();
      });
    }
    if (data.length) this.tabView.curTabID = 0;
  }
}
