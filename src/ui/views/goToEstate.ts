import { E_curView } from '../../core/E_curView.ts';
import { services } from '../../core/services.ts';
import { arrival, switchTo } from './switchTo.ts';

/** Ends when the estate stands there; tells whether it does. */
export async function goToEstate(): Promise<boolean> {
  const { dataManager } = services;
  await arrival(); // a switch under way may lead away, and lets nobody in
  if (dataManager.curView !== E_curView.Estate) await switchTo(E_curView.Estate);
  return dataManager.curView === E_curView.Estate;
}
