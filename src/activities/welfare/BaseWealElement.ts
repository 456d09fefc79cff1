import { BaseComponent } from '../../core/BaseComponent.ts';
import type { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';

const NONE = -1;

/** A feature's tile in the welfare centre. */
export class BaseWealElement extends BaseComponent {
  static override readonly type: string = 'ui.BaseWealElement';
  popID: PopupId | '' = '';
  btn!: Button;
  /** what a tap reports; nothing while both are -1 */
  page_type = NONE;
  user_action = NONE;
  protected callback: (() => void) | null = null;

  protected onLoad(): void {
    this.btn.node.on('click', () => this._onClicked(), this);
  }
  /** @param callback runs after each tap */
  setCallback(callback: () => void): void {
    this.callback = callback;
  }

  /** Does what the feature's own button on the estate would do, which may be hidden. */
  protected _onClicked(): void {
    const { popID, page_type, user_action } = this;
    const entry = services.gameManager?.estateUI.leftGroup.get(popID);
    if (entry) entry.click(false);
    else if (popID) services.popupManager?.open(popID);
    this.callback?.();
    if (page_type !== NONE || user_action !== NONE) AutoGenReportManger.genUserTrackReport(page_type, user_action);
  }
}
