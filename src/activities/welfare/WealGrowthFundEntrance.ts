import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseWealElement } from './BaseWealElement.ts';

/** The growth fund's tile, with its dot. */
export class WealGrowthFundEntrance extends BaseWealElement {
  static override readonly type = 'WealGrowthFundEntrance';
  override popID: PopupId = PopupId.GROWTH_FUND_POP;

  protected override onEnable(): void {
    if (this.redDot) this.redDot.active = services.moduleManager.growthFundModule.isRedDot;
  }
}
