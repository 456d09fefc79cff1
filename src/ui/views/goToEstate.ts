import { E_curView } from '../../core/E_curView.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { switchTo } from './switchTo.ts';
import { TransitionView } from './TransitionView.ts';

/** Ends when the estate stands there; tells whether it does. */
export async function goToEstate(): Promise<boolean> {
  const { dataManager } = services;
  while (TransitionView.instance?.isSwitching) await TCContext.waitForUpdate(); // it may lead away, and lets nobody in
  if (dataManager.curView !== E_curView.Estate) await switchTo(E_curView.Estate);
  return dataManager.curView === E_curView.Estate;
}
