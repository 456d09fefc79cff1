import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

/** The talk is over, and the game's buttons come back. */
export class StoryExitCommand extends SustainedCommand {
  static override readonly type = 'cmd.StoryExitCommand';
  isRestoreUI = true;

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    await ctx.leave(this.isRestoreUI);
  }
}
