import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseWealElement } from '../welfare/BaseWealElement.ts';

/** The blind boxes' tile in the welfare centre. */
export class WealBlindBoxElement extends BaseWealElement {
  static override readonly type = 'ui.WealBlindBoxElement';
  override popID: PopupId = PopupId.BLIND_BOX;

  protected override _onClicked(): void {
    services.popupManager?.open(this.popID);
    this.callback?.();
  }
}
