import { services } from '../../core/services.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { toast } from '../../ui/tips/toast.ts';
import { goToEstate } from '../../ui/views/goToEstate.ts';

/** Brings the player from the board of an activity that is over to the estate. */
export async function leaveActivityBoard(): Promise<void> {
  if (services.dataManager.curBoardViewID !== BOARD_ID.MAIN) await goToEstate();
  toast(i18nKeys.COMMON_ACT_END);
}
