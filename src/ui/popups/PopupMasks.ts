import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { ModalColor } from './PopupOpenOptions.ts';

/** seconds */
const FADE = 0.18;

/** What darkens the game behind popups: a sheet for each, used again when it closes. */
export class PopupMasks {
  private readonly unused: Node[] = [];

  constructor(private readonly make: () => Node | null) {}

  /** One above all else, still clear; null when there are none. */
  take([red, green, blue, alpha]: ModalColor): Node | null {
    const mask = this.unused.pop() ?? this.make();
    if (!mask) return null;
    mask.active = true;
    mask.setSiblingIndexToLast();
    const sprite = mask.getComponent(Sprite)!;
    sprite.color = (red << 16) | (green << 8) | blue;
    sprite.alpha = alpha;
    mask.opacity = 0;
    return mask;
  }
  giveBack(mask: Node): void {
    mask.active = false;
    this.unused.push(mask);
  }

  fadeOut(mask: Node): void {
    fade(mask, 0);
  }
  /** Of masks over one another only the topmost is dark, or around a third popup all would be black. */
  shadeTop(lowestFirst: readonly Node[]): void {
    let isDark = false;
    for (const mask of lowestFirst.toReversed()) {
      fade(mask, isDark ? 0 : 255);
      isDark ||= mask.getComponent(Sprite)!.alpha > 0;
    }
  }
}

function fade(mask: Node, opacity: number): void {
  stopTweens(mask);
  // while one takes over from another, the two together stay equally dark
  tween(mask)
    .to(FADE, { opacity }, { easing: opacity ? 'quadOut' : 'quadIn' })
    .start();
}
