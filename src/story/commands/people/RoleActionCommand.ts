import { Roles } from '../../../estate/stage/Roles.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

/** Somebody does something once; "in" lands the girl of the opening film. */
export class RoleActionCommand extends SustainedCommand {
  static override readonly type = 'cmd.RoleActionCommand';
  _targetRole = Roles.None;
  _animationName = 'magic';

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    ctx.isSkip = false;
    if (this._targetRole) await ctx.role(this._targetRole).playAnimationAsync(this._animationName);
  }
}
