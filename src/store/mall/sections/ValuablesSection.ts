import { BaseComponent } from '../../../core/BaseComponent.ts';
import { EVT } from '../../../core/EVT.ts';
import { services } from '../../../core/services.ts';
import type { ValuablesHandler } from '../cells/ValuablesHandler.ts';
import type { RefreshTime } from '../RefreshTime.ts';
import { fitHeight } from './fitHeight.ts';

/** The tools of the day. */
export class ValuablesSection extends BaseComponent {
  static override readonly type = 'ValuablesSection';
  goods: readonly ValuablesHandler[] = [];
  time!: RefreshTime;

  protected onLoad(): void {
    this.onEvent(EVT.VALUABLES_REFRESH, this.refresh);
  }
  protected onEnable(): void {
    this.refresh();
  }
  private refresh(): void {
    const { valuables, valuablesData, sendGetMallValuablesReq } = services.storeModule;
    for (const [i, cell] of this.goods.entries()) {
      const record = valuablesData[i];
      cell.node.active = !!record;
      if (record) cell.initValuable(record);
    }
    fitHeight(this.node, this.goods);
    if (valuables) this.time.set(new Date(valuables.refreshTime).setHours(24) / 1000, sendGetMallValuablesReq);
  }
}
