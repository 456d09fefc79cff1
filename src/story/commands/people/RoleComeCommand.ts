import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { RoleWalkCommand } from './RoleWalkCommand.ts';

/** so far beside a place it is out of the picture that shows the place */
const OUTSIDE = 560;

/** Somebody walks to a place from where they are seen, or else comes into the picture from one side. */
export class RoleComeCommand extends RoleWalkCommand {
  static override readonly type = 'cmd.RoleComeCommand';

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    const { cameraCtrl } = ctx;
    const isNew = !ctx.isRoleExists(this._targetRole);
    const { node } = ctx.role(this._targetRole);
    const { x, y } = this.movePaths[0]!;
    const isSeen = () => cameraCtrl.sees(node.worldBox);
    if (isNew || !isSeen()) {
      Object.assign(node, { x: x - OUTSIDE, y });
      if (isSeen()) node.x = x + OUTSIDE;
    }
    await super.executeInternal(ctx);
  }
}
