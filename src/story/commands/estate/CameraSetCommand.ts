/*
 * Puts the camera's node at a position, a scale or both in one call, without a tween. Both flags
 * are off by default, so an unconfigured command changes nothing.
 */
import type { Point } from '../../../engine/math.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { InstantCommand } from '../InstantCommand.ts';

export class CameraSetCommand extends InstantCommand {
  static override readonly type = 'cmd.CameraSetCommand';
  isSetScale = false;
  setScaleTo = 1;
  isSetPosition = false;
  setPositionTo: Point = { x: 0, y: 0 };

  override execute({ cameraCtrl: { node } }: StoryExecuteContext): void {
    if (this.isSetPosition) Object.assign(node, this.setPositionTo);
    if (this.isSetScale) node.scale = this.setScaleTo;
  }
}
