import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { VIP_TYPE } from './VipInfo.ts';

/** Shows its node while a card runs. */
export class VipTag extends BaseComponent {
  static override readonly type = 'VipTag';
  vType = VIP_TYPE.DAYS_7;

  protected onLoad(): void {
    this.onEvent(EVT.VIP_STATUS_CHANGED, this.refresh);
    this.refresh();
  }
  private refresh(): void {
    const { vip7Info, vip30Info } = services.moduleManager.vipModule;
    this.node.active = (this.vType === VIP_TYPE.DAYS_7 ? vip7Info : vip30Info).isActivated;
  }
}
