import { GroupCommand } from '../commands/GroupCommand.ts';
import type { StoryExecuteContext } from './StoryExecuteContext.ts';

const PREFIX = 'story-script-';

/** The root of a story, named after the task that it follows. */
export class StoryScript extends GroupCommand {
  static override readonly type = 'story.StoryScript';
  /** the story itself shows what was built */
  isSkipUnitUpgradeAnimation = true;

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    const { name } = this.node;
    ctx.taskId = name.startsWith(PREFIX) ? name.slice(PREFIX.length) : null;
    await super.executeInternal(ctx);
  }
}
