import { running } from '../Component.ts';
import type { Animation, ClipEnd } from './Animation.ts';
import type { Clip } from './Clip.ts';
import type { ClipRun } from './ClipRun.ts';
import type { ClipStage } from './ClipStage.ts';
import { everyStep } from './everyStep.ts';

/** A clip on a node under a name. Several may play at once; of those that move the same, the one started last wins. */
export class AnimationState {
  speed = 1;
  /** how many rounds it plays, Infinity for no end */
  repeatCount: number;
  private run: ClipRun | null = null;
  private halt: (() => void) | null = null;
  private paused = false;
  private waiting: (() => void)[] = [];

  constructor(
    private readonly animation: Animation,
    private readonly stage: ClipStage,
    readonly clip: Clip,
    readonly name: string,
  ) {
    this.repeatCount = clip.times;
  }

  /** seconds of one round at speed 1 */
  get duration(): number {
    return this.clip.length;
  }
  /** whether it has begun and not ended, paused or not */
  get isPlaying(): boolean {
    return this.halt !== null;
  }
  /** seconds since its start. Writing it shows that pose at once, also when it doesn't play */
  get time(): number {
    return this.run?.time ?? 0;
  }
  set time(seconds: number) {
    if (!this.run) {
      this.run = this.begin();
      this.stage.end(this.run);
    }
    this.run.jump(seconds);
  }

  /** Plays from the start. */
  play(): void {
    this.stop();
    const run = this.begin();
    this.run = run;
    this.paused = false;
    this.halt = everyStep((dt) => {
      if (!this.animation.isValid) this.stop();
      // the clip's last event may have started it anew
      else if (!this.paused && run.pass(dt * this.speed, running.has(this.animation)) && this.run === run)
        this.end(true);
    });
  }
  private begin(): ClipRun {
    return this.stage.begin(this.animation.node, this.clip, this.repeatCount);
  }
  pause(): void {
    this.paused = true;
  }
  resume(): void {
    this.paused = false;
  }
  /** Ends it and leaves the node as it stands. */
  stop(): void {
    this.end(false);
  }
  /** Plays it once; settles when it ends in any way. */
  playAsync(): Promise<void> {
    this.repeatCount = 1;
    this.play();
    return new Promise((resolve) => {
      this.waiting.push(resolve);
    });
  }

  private end(ranOut: boolean): void {
    if (!this.halt) return;
    this.halt();
    this.halt = null;
    this.stage.end(this.run!);
    const { node } = this.animation;
    const waiting = this.waiting.splice(0);
    const detail: ClipEnd = { name: this.name };
    if (ranOut) node.emit('clip-finished', detail);
    node.emit('clip-stopped', detail);
    for (const settle of waiting) settle();
  }
}
