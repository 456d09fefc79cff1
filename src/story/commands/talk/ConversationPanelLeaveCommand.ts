import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

/** Only ends a skip; the panel goes with the end of the story. */
export class ConversationPanelLeaveCommand extends SustainedCommand {
  static override readonly type = 'cmd.ConversationPanelLeaveCommand';

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    ctx.isSkip = false;
  }
}
