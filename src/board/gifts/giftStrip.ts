import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';

const WIDTH = 115;

/** Makes room beside a board for its gifts, or takes it back when there are none; tells how much it is. */
export function fitGiftStrip(strip: Node, gifts: number): number {
  const hasGifts = gifts > 0;
  const width = hasGifts ? WIDTH : 0;
  if (hasGifts) strip.active = true;
  stopTweens(strip);
  tween(strip)
    .to(0.4, { width }, { easing: 'quartOut' })
    .call(() => {
      strip.active = hasGifts;
    })
    .start();
  return width;
}
