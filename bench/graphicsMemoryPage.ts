import { PopupId } from '../src/core/PopupId.ts';
import { services } from '../src/core/services.ts';
import { frame } from '../src/engine/frame.ts';
import { atlases, type FrameName, frames } from '../src/engine/frames.gen.ts';
import { platform } from '../src/engine/platform.ts';

const MINUTE = 60 * frame.rate;
/** the tutorial's have no end without it, and views of their own never open over the board */
const OTHERS = new Set<PopupId>([
  PopupId.GUIDE,
  PopupId.LIGHT_GUIDE,
  PopupId.COMMON_GUIDE_POP,
  PopupId.NEW_FUN_UNLOCK_POP,
  PopupId.ACT_TREASURE_VIEW,
  PopupId.ROLE_DRESS_VIEW,
]);

async function passFrames(count: number): Promise<void> {
  for (const end = frame.count + count; frame.count < end; ) await new Promise(requestAnimationFrame);
}

/** Ends when the board has all that the page loads by itself, and stood still for a minute. */
export async function rest(): Promise<void> {
  const names = new Map(Object.entries(frames).map(([name, [, , file]]) => [file, name as FrameName]));
  for (const file of atlases) await platform.loadPicture(names.get(file)!);
  frame.count += MINUTE;
  await passFrames(2);
}

/** Opens and closes all popups, one after the other. */
export async function openPopups(): Promise<number> {
  const popupManager = services.popupManager!;
  let count = 0;
  for (const id of Object.values(PopupId)) {
    if (OTHERS.has(id) || (await popupManager.open(id)) === null) continue;
    count++;
    await passFrames(10);
    while (popupManager.isAnyPopupExists()) await popupManager.closeById(popupManager.openedPopupArr.at(-1)!.id);
  }
  return count;
}
