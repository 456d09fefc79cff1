/*
 * Writes the star count kept by the order module into the label, and switches its own node off
 * when that count is 0.
 */
import { BaseComponent } from '../core/BaseComponent.ts';
import { services } from '../core/services.ts';
import type { Label } from '../engine/Label.ts';
import { i18n } from '../ui/i18n/i18n.ts';
import { i18nKeys } from '../ui/i18n/i18nKeys.ts';

/** Tells on an empty order bar when the next guests come. */
export class OrderUnlockTips extends BaseComponent {
  static override readonly type = 'OrderUnlockTips';
  lbTips!: Label;

  setNewOrderUnlockStar(): void {
    const stars = services.moduleManager.orderModule.newOrdersUnlockStarNum;
    this.lbTips.text = i18n.t(i18nKeys.MERGE_NEW_ORDER_UNLOCK_STAR, stars);
    // A count above 0 leaves the node's active flag as it was, since this method can hide the tip
    // but doesn't show it.
    if (stars) return;
    this.node.active = false;
    this.logger.info('setNewOrderUnlockStar next unlock orderchain star == 0');
  }
}
