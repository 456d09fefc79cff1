import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Button } from '../../engine/ui/Button.ts';

/** The cards as a section of the store, with a way to what they bring day by day. */
export class VipHandler extends BaseComponent {
  static override readonly type = 'VipHandler';
  helpBtns: readonly Button[] = [];

  protected onLoad(): void {
    for (const button of this.helpBtns)
      button.node.on('click', () => services.popupManager?.open(PopupId.VIP_INFO), this);
  }
}
