import type { Point } from '../../engine/math.ts';
import type { NodeEvent } from '../../engine/Node.ts';
import type { TouchInfo } from '../../engine/Touch.ts';
import { Button } from '../../engine/ui/Button.ts';

/** how far a finger may slip that taps */
const SLIP = 40;

/** Covers the screen, and answers taps alone: a drag was meant for what lay there when it came. */
export class ScreenButton extends Button {
  static override readonly type = 'ui.ScreenButton';
  override pressedScale = 1;
  private began: Point = { x: 0, y: 0 };

  protected override onEnable(): void {
    super.onEnable();
    this.node.on('touch-start', this.follow, this);
    this.node.on('touch-move', this.moved, this);
  }
  private follow({ detail }: NodeEvent<TouchInfo>): void {
    this.began = detail.at;
  }
  private moved({ detail }: NodeEvent<TouchInfo>): void {
    const isDrag = Math.hypot(detail.at.x - this.began.x, detail.at.y - this.began.y) > SLIP;
    if (isDrag && detail.owner === this) detail.owner = null;
  }
}
