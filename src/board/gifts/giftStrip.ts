import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';

const WIDTH = 115;

/** Makes room beside a board for its gifts, or takes it back when there are none. */
export function fitGiftStrip(strip: Node, gifts: number): void {
  const hasGifts = gifts > 0;
  if (hasGifts) strip.active = true;
  stopTweens(strip);
  tween(strip)
    .to(0.4, { width: hasGifts ? WIDTH : 0 }, { easing: 'quartOut' })
    .call(() => {
      strip.active = hasGifts;
    })
    .start();
}
