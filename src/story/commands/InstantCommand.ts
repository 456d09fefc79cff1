import type { StoryExecuteContext } from '../script/StoryExecuteContext.ts';
import { Command } from './Command.ts';

/** A command that has done all its work when it returns. */
export abstract class InstantCommand extends Command {
  abstract execute(ctx: StoryExecuteContext): void;
}
