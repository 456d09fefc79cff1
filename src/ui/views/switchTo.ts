import type { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';

/** seconds until a switch of the view counts as failed */
const SWITCH = 15;

/** Asks for a main view, and ends with the next switch. That may be one that was under way, which the request can't change. */
export async function switchTo(view: E_curView): Promise<void> {
  const { eventMgr } = services;
  const arrived = eventMgr.waitForEventAsync(EVT.TRANSITION_COMPLETE, SWITCH).catch(() => null);
  eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, view);
  await arrived;
}
