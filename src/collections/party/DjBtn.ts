import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { DjModule } from './DjModule.ts';

/** Leads from the estate to the dance floor. */
export class DjBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.DjBtn';

  protected override _afterLoad(): void {
    this.onEvent(EVT.DJ_SUMMARY_LOADED, () => this.checkShowHide());
    this.onEvent(EVT.PROPERTY_UPDATED, (type) => void (type === PropertyType.Star && this.checkShowHide()));
  }
  /** It depends on nothing but the party. */
  override checkShowHide(): boolean {
    this.node.active = DjModule.isAvailable;
    return this.node.active;
  }
  protected override _openPop(): void {
    services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.DJ);
  }
}
