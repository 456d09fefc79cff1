import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';

/** seconds until a switch of the view counts as failed */
const SWITCH = 15;

/** Ends when the estate stands there; tells whether it does. */
export async function goToEstate(): Promise<boolean> {
  const { dataManager, eventMgr } = services;
  if (dataManager.curView !== E_curView.Estate) {
    const arrived = eventMgr.waitForEventAsync(EVT.TRANSITION_COMPLETE, SWITCH).catch(() => null);
    eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
    await arrived;
  }
  return dataManager.curView === E_curView.Estate;
}
