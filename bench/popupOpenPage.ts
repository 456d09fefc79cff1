import { PopupId } from '../src/core/PopupId.ts';
import { services } from '../src/core/services.ts';
import { assets } from '../src/engine/assets/assets.ts';
import { showable } from '../src/engine/assets/showable.ts';
import { Loop } from '../src/engine/Loop.ts';
import type { StorePop } from '../src/store/mall/StorePop.ts';

/** Where the way to the store stands, as a test taps it. */
export async function findShop() {
  await assets.load(PopupId.STORE); // the game has done that long before somebody goes shopping
  const { x, y } = Loop.current.scene.findComponents('Bottom')[0]!.node.find('shop')!.worldPosition;
  return { x: x + 405, y: y + 720 };
}

/** Ends with the first frame that shows the store whole. From then on frames come from `window.scrollStore()` alone. */
export async function storeOpened(): Promise<void> {
  let record = services.popupManager!.getExistsPopup(PopupId.STORE);
  while (!record?.root || record.isBusy) {
    await new Promise(requestAnimationFrame);
    record = services.popupManager!.getExistsPopup(PopupId.STORE);
  }
  await showable(record.root);
  const { scroll } = record.popup as StorePop;
  const loop = Loop.current;
  loop.step = () => {};
  const scrollStore = (share: number) => {
    scroll.scrollToShare({ y: 1 - share });
    Loop.prototype.step.call(loop, 0.025);
  };
  Object.assign(window, { scrollStore });
}
