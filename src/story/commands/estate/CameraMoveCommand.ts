/*
 * Moves the camera, changes its zoom, or both at once, and ends when the slower of the two is
 * done. After a skip it jumps to the final values instead.
 */
import type { Point } from '../../../engine/math.ts';
import type { EasingName } from '../../../engine/motion/easing.ts';
import { type Tween, tween } from '../../../engine/motion/Tween.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

export class CameraMoveCommand extends SustainedCommand {
  static override readonly type = 'cmd.CameraMoveCommand';
  isSetScale = false;
  scaleToValue = 1;
  isSetPosition = true;
  moveToPosition: Point = { x: 0, y: 0 };
  easing: EasingName = 'sineOut';
  duration = 2;

  protected override async executeInternal({ cameraCtrl, isSkip }: StoryExecuteContext): Promise<void> {
    const { node } = cameraCtrl;
    const { x, y } = this.moveToPosition;
    // Comes first, before either the jump or the tweens write to the camera.
    cameraCtrl.halt();
    if (isSkip) {
      if (this.isSetPosition) Object.assign(node, { x, y });
      if (this.isSetScale) cameraCtrl.visionScale = this.scaleToValue;
      return;
    }
    const moves: Tween[] = [];
    if (this.isSetPosition) moves.push(tween(node).to(this.duration, { x, y }, { easing: this.easing }));
    // The zoom has a fixed easing; `easing` shapes the position alone. With both flags off the
    // list is empty and the command ends at once.
    if (this.isSetScale)
      moves.push(tween(cameraCtrl).to(this.duration, { visionScale: this.scaleToValue }, { easing: 'quadInOut' }));
    await Promise.all(moves.map((move) => move.waitComplete()));
  }
}
