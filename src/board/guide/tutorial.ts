import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';

/** The player did what the tutorial's step asked for. */
export function endTutorialStep(): void {
  const { dataManager, eventMgr } = services;
  if (dataManager.isGuide) eventMgr.emit(EVT.FIRST_LOGIN_GUIDE_REFRESH, dataManager.guideStepCur + 1);
}
