import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import { ask } from '../../net/ask.ts';
import type { DeepPartial, ReplyTo, Requests } from '../../net/schema/messages.ts';
import type { Question } from '../../net/schema/repeats.ts';

/** "has_reward": the last run is over, and something of it waits to be claimed. */
export type ActivityStatus = 'offline' | 'loading' | 'online' | 'has_reward';

/** seconds after which the server knows as well that a run is over */
const SETTLED = 2;

/**
 * An event that runs for some time, from some stars on. It says how its state comes and what happens at its end; when it
 * is there, and when to ask again, is the same for all.
 */
export abstract class TimedActivity extends Module {
  /** seconds of the server's clock; the end is the first second without it */
  startTime = 0;
  endTime = 0;
  /** whether the server has it open, where it tells that beside the times */
  protected isOpen = true;
  protected unlockStar = 0;
  protected isLoaded = false;
  private waitsForStars = false;
  /** a run is on, or has just ended, which asks for the next one */
  private isRunning = false;
  private loading: Promise<void> | null = null;

  /** its switch in `PlatformConfig` */
  protected abstract get isSwitchedOn(): boolean;
  /** whether the server holds something for the player from a run that is over */
  protected abstract get hasWaitingReward(): boolean;
  /** Asks for the state. */
  protected abstract load(): Promise<unknown>;
  /** The run has ended, and the state is that of after the end: pays out, and leads out of its views. */
  protected abstract whenOver(): Promise<void>;

  override init(): void {
    services.eventMgr.on(EVT.ESTATE_STAR_GROW_COMPLETE, this.whenStarsGrow, this);
    this.loadSummary();
  }
  /** The next run may begin while the game is open. */
  lookForNext(): void {
    if (this.isSwitchedOn && !this.isRunning) this.loadSummary();
  }
  private whenStarsGrow(): void {
    if (this.waitsForStars && this.hasStars) this.loadSummary();
  }
  private get hasStars(): boolean {
    return services.dataManager.property.star >= this.unlockStar;
  }

  // ---- whether it is there

  get status(): ActivityStatus {
    if (!this.isSwitchedOn) return 'offline';
    if (this.hasWaitingReward) return 'has_reward';
    if (this.isLoaded) return this.isOnline ? 'online' : 'offline';
    this.loadSummary();
    return 'loading';
  }
  get isOnline(): boolean {
    const now = services.timeHolder.getTimeSec();
    return this.isSwitchedOn && this.isOpen && this.hasStars && this.startTime <= now && now < this.endTime;
  }
  get leftTimeSec(): number {
    return Math.max(0, this.endTime - services.timeHolder.getTimeSec());
  }

  // ---- its state

  /** Gets the state from the server; whoever asks meanwhile waits for the same answer. */
  loadSummary(): Promise<void> {
    this.loading ??= this.refresh().finally(() => {
      this.loading = null;
    });
    return this.loading;
  }
  private async refresh(): Promise<void> {
    try {
      await this.load();
    } catch (error) {
      this.logger.warn(error);
    }
  }
  /** Tells whether the state came soon; it counts whenever it comes. */
  protected ask<C extends Question>(question: C, take: (state: ReplyTo<C>) => unknown): Promise<boolean> {
    return ask(question, {} as DeepPartial<Requests[C]>, async (state) => {
      await take(state);
      this.isLoaded = true;
      this.waitsForStars = !this.hasStars;
      if (!this.isOnline) return;
      this.isRunning = true;
      services.timeManager.register(this, TIME_TYPE.SECOND); // the tick itself notices when it is over
    });
  }

  // ---- its end

  /** Once a second while it runs. */
  uniUpdate(_seconds: number): void {
    if (this.isOnline) return;
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
    this.end();
  }
  private async end(): Promise<void> {
    const { startTime } = this;
    await TCContext.waitSeconds(SETTLED);
    await this.loading; // it may have been asked for before the end
    this.isRunning = false;
    await this.loadSummary();
    if (!this.isOnline || this.startTime !== startTime) await this.whenOver(); // the next run may have begun
  }
}
