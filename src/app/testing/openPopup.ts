import type { PopupId } from '../../core/PopupId.ts';
import type { BasePop } from '../../ui/popups/BasePop.ts';
import { openScene } from './openScene.ts';

/** The whole game with one popup open, which gets a parameter as its opener would give it. */
export async function openPopup<P extends BasePop>(id: PopupId, param?: unknown) {
  const opened = await openScene(id);
  const { popupManager } = opened.game;
  await opened.world.finish(popupManager!.open(id, { data: { param } }));
  return { ...opened, popup: popupManager!.getExistsPopup(id)!.popup as P };
}
