import { isInMotion } from '../../core/attention.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { goToEstate } from '../../ui/views/goToEstate.ts';

/**
 * Leads the player to what the server has built. On a slow line he has gone on meanwhile, and ends first what he has
 * opened: it would cover the show. Tells whether he came.
 */
export async function fetchPlayer(): Promise<boolean> {
  do {
    while (isElsewhere()) await TCContext.waitForUpdate();
    if (!(await goToEstate())) return false;
  } while (isElsewhere());
  return true;
}

/** The tutorial keeps a popup of its own open, and leads to the build itself. */
function isElsewhere(): boolean {
  const { dataManager, popupManager } = services;
  if (dataManager.isGuide) return false;
  return isInMotion() || !!popupManager?.openedPopupArr.some(({ closing }) => !closing);
}
