/*
 * Turns the commands around a node into one command that can be awaited. A run first gathers its
 * members afresh from the node tree, then either awaits them in order or starts them side by side.
 * A nested group counts as one member and gathers its own, so each level looks just one node down.
 * Instant members have finished once they return; sustained ones hand back a promise that decides
 * when the group ends or fails.
 */
import type { StoryExecuteContext } from '../script/StoryExecuteContext.ts';
import { Command } from './Command.ts';
import { InstantCommand } from './InstantCommand.ts';
import { SustainedCommand } from './SustainedCommand.ts';

export enum StoryExecuteMode {
  /** one after another */
  Sequence = 1,
  /** all together, until the first is done */
  SpawnRace = 2,
  /** all together, until all are done */
  SpawnAll = 3,
}

/** Runs the commands of its node and of the nodes right below; deeper ones belong to groups of their own. */
export class GroupCommand extends SustainedCommand {
  static override readonly type: string = 'cmd.GroupCommand';
  _storyExecuteMode = StoryExecuteMode.Sequence;

  get storyExecuteMode(): StoryExecuteMode {
    return this._storyExecuteMode;
  }
  set storyExecuteMode(mode: StoryExecuteMode) {
    this._storyExecuteMode = mode;
  }

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    const members = this.members();
    if (this.storyExecuteMode === StoryExecuteMode.Sequence) await this.sequence(members, ctx);
    else await this.spawn(members, ctx);
  }

  private members(): Command[] {
    // A second group on this node would gather the same members again, so it is refused. Own
    // commands come before those of the children.
    const own = this.node.getComponents(Command).filter((command) => command !== this);
    if (own.some((command) => command instanceof GroupCommand))
      throw new Error('more than one group command component found');
    const below = this.node.children.flatMap((child) => {
      // A child's group stands in for the other commands of that child, which would otherwise run
      // twice.
      const group = child.getComponent(GroupCommand);
      return group ? [group] : child.getComponents(Command);
    });
    return [...own, ...below];
  }

  private async sequence(members: readonly Command[], ctx: StoryExecuteContext): Promise<void> {
    for (const member of members) {
      if (member instanceof SustainedCommand) {
        this.logger.debug('play sustained command', nameOf(member));
        // A member with isWaitComplete off still holds the sequence for its start delay.
        await member.execute(ctx);
      } else if (member instanceof InstantCommand) {
        this.logger.debug('play instant command', nameOf(member));
        member.execute(ctx);
      }
    }
    this.logger.debug('sequence group command done.');
  }

  private async spawn(members: readonly Command[], ctx: StoryExecuteContext): Promise<void> {
    const isRace = this.storyExecuteMode === StoryExecuteMode.SpawnRace;
    const kind = isRace ? 'race' : 'all';
    // Instant members go first wherever they stand; if one throws, no sustained member starts.
    for (const member of members) if (member instanceof InstantCommand) member.execute(ctx);
    const started = members
      .filter((member) => member instanceof SustainedCommand)
      .map(async (member, i) => {
        const place = `sustained command spawn ${kind}[${i}]`;
        this.logger.debug(`play ${place} ${nameOf(member)}${member.isWaitComplete ? '' : ' no wait'}`);
        const run = member.execute(ctx);
        // This entry settles at once, so in a race it ends the group immediately.
        if (!member.isWaitComplete) return void run.catch(() => {});
        await run;
        this.logger.debug(`finish ${place} ${nameOf(member)}`);
      });
    if (!isRace) await Promise.all(started);
    else if (started.length) await Promise.race(started); // the others go on
    this.logger.debug(`spawn-${kind} group command done.`);
  }
}

const nameOf = (command: Command) => (command.constructor as typeof GroupCommand).type;
