import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { toast } from '../../ui/tips/toast.ts';
import { BaseGoodsHandler } from '../purchases/BaseGoodsHandler.ts';

/** Power for diamonds, in the store. */
export class MorePowerHandler extends BaseGoodsHandler {
  static override readonly type = 'ui.MorePowerHandler';
  buyBtn!: Button;
  icon!: Sprite;
  /** power of one exchange, and its price in diamonds */
  value!: Label;
  price!: Label;

  protected onLoad(): void {
    this.buyBtn.node.on('click', this.buy, this);
    this.onEvent(EVT.GET_QUICK_PAY_INFO_RSP, this.refresh);
  }
  protected onEnable(): void {
    this.refresh();
    services.energyModule.sendGetQuickPayInfoReq();
  }
  private refresh(): void {
    const { quickPayInfo } = services.energyModule;
    this.buyBtn.node.active = !!quickPayInfo;
    this.value.text = `${quickPayInfo?.DiamondPowerCount ?? ''}`;
    this.price.text = `${quickPayInfo?.Diamonds ?? ''}`;
  }
  private async buy(): Promise<void> {
    const { energyModule } = services;
    const power = energyModule.quickPayInfo?.DiamondPowerCount ?? 0;
    if (!(await energyModule.exchange())) return;
    toast(i18nKeys.STORE_QUICK_PAY_ADD_POWER_MSG, `${power}`);
    if (this.isValid && this.node.activeInTree) this._playPropertyCollect(this.icon.node, PropertyType.Power);
  }
}
