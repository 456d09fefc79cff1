import { BaseComponent } from '../../core/BaseComponent.ts';
import type { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';

const NONE = -1;

/** A feature's tile in the welfare centre. */
export class BaseWealElement extends BaseComponent {
  static override readonly type: string = 'ui.BaseWealElement';
  popID: PopupId | '' = '';
  btn!: Button;
  redDot: Node | null = null;
  /** what a tap reports; nothing while both are -1 */
  page_type = NONE;
  user_action = NONE;
  protected callback: (() => void) | null = null;

  protected onLoad(): void {
    this.btn.node.on('click', () => this._onClicked(), this);
  }
  /** The dot on the way here stands for those of the hidden buttons, so each tile shows its own. */
  protected onEnable(): void {
    if (this.redDot) this.redDot.active = !!this.entry?.dot?.active;
  }
  private get entry() {
    return services.gameManager?.estateUI.leftGroup.get(this.popID);
  }

  /** @param callback runs after each tap */
  setCallback(callback: () => void): void {
    this.callback = callback;
  }

  /** Does what the feature's own button on the estate would do, which may be hidden. */
  protected _onClicked(): void {
    const { entry, popID, page_type, user_action } = this;
    if (entry) entry.click(false);
    else if (popID) services.popupManager?.open(popID);
    this.callback?.();
    if (page_type !== NONE || user_action !== NONE) AutoGenReportManger.genUserTrackReport(page_type, user_action);
  }
}
