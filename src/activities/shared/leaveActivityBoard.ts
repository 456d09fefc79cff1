import { services } from '../../core/services.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { toast } from '../../ui/tips/toast.ts';
import { goToEstate } from '../../ui/views/goToEstate.ts';

const ATTEMPTS = 3;

/**
 * Brings the player from the board of an activity that is over to the estate, also when he is just on his way there.
 */
export async function leaveActivityBoard(): Promise<void> {
  const { dataManager } = services;
  // a request is lost while the view changes
  for (let i = 0; i < ATTEMPTS && dataManager.curBoardViewID !== BOARD_ID.MAIN; i++) await goToEstate();
  toast(i18nKeys.COMMON_ACT_END);
}
