import type { StoryExecuteContext } from '../script/StoryExecuteContext.ts';
import { Command } from './Command.ts';

class Abort extends Error {}

/** A command that takes time. */
export abstract class SustainedCommand extends Command {
  /** whoever runs it waits for its body */
  isWaitComplete = true;
  delayStartSeconds = 0;
  /** above 0 it lasts exactly this long, whatever its body does */
  fixedDurationSeconds = 0;

  protected abstract executeInternal(ctx: StoryExecuteContext): Promise<void>;

  async execute(ctx: StoryExecuteContext): Promise<void> {
    const { fixedDurationSeconds, isWaitComplete } = this;
    if (fixedDurationSeconds > 0) {
      this.detach(this.delay().then(() => this.run(ctx)));
      await this.pause(fixedDurationSeconds);
      return;
    }
    await this.delay();
    const body = this.run(ctx);
    if (isWaitComplete) await body;
    else this.detach(body);
  }
  private async delay(): Promise<void> {
    if (this.delayStartSeconds <= 0) return;
    await this.pause(this.delayStartSeconds);
    await this.nextFrame();
  }
  private pause(seconds: number): Promise<void> {
    this.logger.debug('wait ', seconds, 's ...');
    return this.waitSeconds(seconds);
  }
  private async run(ctx: StoryExecuteContext): Promise<void> {
    try {
      await this.executeInternal(ctx);
    } catch (error) {
      if (error instanceof Abort) return;
      this.logger.debug(error);
      throw error;
    }
  }
  /** Its failure has been logged, and concerns nobody else. */
  private detach(body: Promise<void>): void {
    body.catch(() => {});
  }

  /** Ends the command as if it were done; for its own body. */
  abort(): never {
    throw new Abort('Abort');
  }
  /** Ends the command, and whoever waits for it, with a failure. */
  terminate(): never {
    throw new Error('Terminate');
  }
}
