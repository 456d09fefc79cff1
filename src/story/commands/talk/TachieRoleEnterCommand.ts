import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

export class TachieRoleEnterCommand extends SustainedCommand {
  static override readonly type = 'cmd.TachieRoleEnterCommand';

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    ctx.isSkip = false;
    await ctx.tachieCtrl.playRolesAppearAsync();
  }
}
