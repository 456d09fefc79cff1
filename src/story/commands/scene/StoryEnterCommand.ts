import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

/** The bars come in, and a talk may begin. */
export class StoryEnterCommand extends SustainedCommand {
  static override readonly type = 'cmd.StoryEnterCommand';

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    ctx.isSkip = false;
    await ctx.tachieCtrl.playAppearAnimationAsync();
  }
}
