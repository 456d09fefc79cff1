import type { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { TransitionView } from './TransitionView.ts';

/** Asks for a main view, and ends when the player is there; or where a switch leads him that was under way. */
export async function switchTo(view: E_curView): Promise<void> {
  services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, view);
  await arrival();
}

/** Ends when no view gives way to another, at once if none does. */
export async function arrival(): Promise<void> {
  while (TransitionView.instance?.isSwitching) await TCContext.waitForUpdate();
}
