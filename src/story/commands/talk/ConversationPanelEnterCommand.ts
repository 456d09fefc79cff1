import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

export class ConversationPanelEnterCommand extends SustainedCommand {
  static override readonly type = 'cmd.ConversationPanelEnterCommand';

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    ctx.isSkip = false;
    await ctx.tachieCtrl.playConversationAppearAsync();
  }
}
