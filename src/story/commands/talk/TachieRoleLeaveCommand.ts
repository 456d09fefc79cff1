import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

/** Only ends a skip; the portraits go with the end of the story. */
export class TachieRoleLeaveCommand extends SustainedCommand {
  static override readonly type = 'cmd.TachieRoleLeaveCommand';

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    ctx.isSkip = false;
  }
}
