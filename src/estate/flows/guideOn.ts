import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';

/** The tutorial speaks about what has just opened, and goes on. */
export function guideOn(): void {
  const { dataManager, eventMgr, popupManager } = services;
  if (!dataManager.isGuide) return;
  if (assets.has(PopupId.GUIDE)) popupManager?.open(PopupId.GUIDE);
  eventMgr.emit(EVT.FIRST_LOGIN_GUIDE_REFRESH, dataManager.guideStepCur + 1);
}
