import { services } from '../../core/services.ts';
import { Component } from '../../engine/Component.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';

enum MaskShape {
  Rect,
  Eclipse,
}

/** the steps of the tutorial whose target stands far from the last one */
const JUMPS = [1, 10, 12, 19, 24];

/** A window in the dark around what a guide points at. */
export class MaskArea extends Component {
  static readonly type = 'tc.MaskArea';
  spBackground!: Sprite;
  spMask!: Sprite;
  opacity = 128;
  shape = MaskShape.Rect;

  /** Ends when the window has reached a node. */
  async apply(target: Node): Promise<void> {
    const { node, opacity, shape, spBackground, spMask } = this;
    spMask.kind = shape === MaskShape.Eclipse ? 'simple' : 'sliced';
    for (const sprite of [spMask, spBackground]) Object.assign(sprite, { color: 0x000000, alpha: opacity });
    const { width, height, ...corner } = target.worldBox;
    const { x, y } = node.parent!.toLocal({ x: corner.x + width / 2, y: corner.y + height / 2 });
    stopTweens(node);
    if (JUMPS.includes(services.dataManager.guideStepCur)) return void Object.assign(node, { x, y, width, height });
    tween(node).to(0.29, { width, height }, { easing: 'quadOut' }).start();
    await tween(node).to(0.3, { x, y }, { easing: 'quadOut' }).waitComplete();
  }
}
