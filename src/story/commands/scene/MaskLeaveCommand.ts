import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

export class MaskLeaveCommand extends SustainedCommand {
  static override readonly type = 'cmd.MaskLeaveCommand';

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    ctx.isSkip = false;
    await ctx.tachieCtrl.playMaskDisappearAsync();
  }
}
