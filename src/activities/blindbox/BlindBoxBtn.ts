import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';

/** The way to the blind boxes; its dot tells that the player hasn't looked at those of the day. */
export class BlindBoxBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.BlindBoxBtn';
  override popID: PopupId = PopupId.BLIND_BOX;

  protected override _afterLoad(): void {
    this.onEvent(EVT.BLIND_BOX_STATUS_CHANGED, () => this.checkShowHide(true));
    services.moduleManager.funUnlockModule?.addUnlockNode(UserGuidesType.BlindBoxUnlock, this.node);
  }
  protected override _canShow(): boolean {
    return services.moduleManager.blindBoxModule?.isOpen ?? false;
  }
  protected override _afterShown(): void {
    if (this.dot) this.dot.active = services.moduleManager.blindBoxModule?.redDotNum > 0;
  }
  protected override _openPop(): void {
    services.moduleManager.blindBoxModule.requestBlindBoxInfo(); // the popup takes the answer by itself
    super._openPop();
  }
}
