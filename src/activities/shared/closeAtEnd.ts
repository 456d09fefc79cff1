import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { BasePop } from '../../ui/popups/BasePop.ts';
import { toast } from '../../ui/tips/toast.ts';

/**
 * Takes an event that has ended away from a player who is looking at it. A closed popup is kept, and hears of the end
 * too.
 */
export function closeAtEnd(popup: BasePop): void {
  if (!popup.node.activeInTree) return;
  popup.close();
  toast(i18nKeys.COMMON_ACT_END);
}
