import { endTutorialStep } from '../../board/guide/tutorial.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';

/** The tutorial speaks about what has just opened, and goes on. */
export function guideOn(): void {
  if (!services.dataManager.isGuide) return;
  if (assets.has(PopupId.GUIDE)) services.popupManager?.open(PopupId.GUIDE);
  endTutorialStep();
}
