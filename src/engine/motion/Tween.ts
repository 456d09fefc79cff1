import { guarded } from '../guard.ts';
import { type Easing, type EasingName, easingOf } from './easing.ts';
import { EPSILON, everyStep } from './everyStep.ts';

type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

interface Options {
  easing?: Easing | EasingName;
  /** hears the share of the time that has passed, before easing; the last time it's exactly 1 */
  onUpdate?: (ratio: number) => void;
}

interface Step {
  begin?(): void;
  /** Uses up time. Gives what is left of it at its end, and null before. */
  pass(dt: number): number | null;
  /** ends it before its time */
  stop?(): void;
}

/** the running tweens of each target */
const byTarget = new WeakMap<object, Set<Tween>>();

/** Steps that run one after another and move a target's numbers. It runs whether the target is shown or hidden. */
export class Tween<T extends object = object> {
  /** settles when it ends: true if it ran out, false if it was stopped or its target destroyed */
  ended!: Promise<boolean>;
  running = false;
  private settle: ((ranOut: boolean) => void) | null = null;
  private readonly steps: Step[] = [];
  private times = 1;
  private round = 0;
  private at = 0;
  /** seconds used by this round */
  private spent = 0;
  private halt: (() => void) | null = null;

  constructor(readonly target: T) {
    this.renew();
  }

  /** Moves numbers from what they are when this step begins to the given ones. */
  to(seconds: number, values: Numbers<T>, { easing, onUpdate }: Options = {}): this {
    const ease = easingOf(easing);
    const target = this.target as Record<string, number>;
    const goals = Object.entries<number>(values as Record<string, number>);
    let from: number[] = [];
    let passed = 0;
    return this.step({
      begin: () => {
        from = goals.map(([key]) => target[key]!);
        passed = 0;
      },
      pass: (dt) => {
        passed += dt;
        const over = passed > seconds - EPSILON;
        const ratio = over ? 1 : passed / seconds;
        this.guard(() => {
          const share = ease(ratio);
          for (const [i, [key, goal]] of goals.entries())
            target[key] = share === 1 ? goal : from[i]! + (goal - from[i]!) * share;
          onUpdate?.(ratio);
        });
        return over ? Math.max(0, passed - seconds) : null;
      },
    });
  }
  delay(seconds: number): this {
    return this.to(seconds, {});
  }
  call(run: () => void): this {
    return this.step({
      pass: (dt) => {
        this.guard(run);
        return dt;
      },
    });
  }
  /** Runs other tweens, also of other targets, side by side and goes on when the longest has ended. */
  parallel(...tweens: Tween[]): this {
    return this.step({
      begin: () => {
        for (const tween of tweens) tween.begin();
      },
      pass: (dt) => {
        let left = dt;
        for (const tween of tweens) if (tween.running) left = Math.min(left, tween.pass(dt) ?? -1);
        return tweens.some((tween) => tween.running) ? null : left;
      },
      stop: () => {
        for (const tween of tweens) tween.stop();
      },
    });
  }
  /** Runs all steps so many times in all, without end if not given. */
  repeat(times = Number.POSITIVE_INFINITY): this {
    this.times = times;
    return this;
  }

  /** Begins with the next frame. */
  start(): this {
    if (this.running) return this;
    this.begin();
    this.halt = everyStep((dt) => this.pass(dt));
    return this;
  }
  stop(): void {
    this.end(false);
  }
  /** Starts and settles as `ended` does. */
  waitComplete(): Promise<boolean> {
    return this.start().ended;
  }

  private step(step: Step): this {
    this.steps.push(step);
    return this;
  }
  private guard(run: () => void): void {
    guarded(run, () => `tween of ${(this.target as { path?: string }).path ?? this.target.constructor.name}`);
  }
  private renew(): void {
    this.ended = new Promise((resolve) => {
      this.settle = resolve;
    });
  }

  private begin(): void {
    if (this.running) return;
    if (!this.settle) this.renew();
    this.running = true;
    this.round = this.at = this.spent = 0;
    const others = byTarget.get(this.target);
    if (others) others.add(this);
    else byTarget.set(this.target, new Set([this]));
    this.steps[0]?.begin?.();
  }

  private pass(dt: number): number | null {
    let left = dt;
    while (this.running) {
      if ((this.target as { isValid?: boolean }).isValid === false) {
        this.end(false);
        break;
      }
      const step = this.steps[this.at];
      if (!step) {
        if (++this.round >= this.times) {
          this.end(true);
          break;
        }
        const tookTime = this.spent > 0;
        this.at = this.spent = 0;
        this.steps[0]?.begin?.();
        // an endless tween of no length would never leave this loop
        if (!tookTime) return null;
        continue;
      }
      const rest = step.pass(left);
      this.spent += left - (rest ?? 0);
      if (rest === null) return null;
      left = rest;
      this.steps[++this.at]?.begin?.();
    }
    return left;
  }

  private end(ranOut: boolean): void {
    if (!this.running) return;
    this.running = false;
    this.halt?.();
    this.halt = null;
    byTarget.get(this.target)?.delete(this);
    if (!ranOut) this.steps[this.at]?.stop?.();
    this.settle?.(ranOut);
    this.settle = null;
  }
}

export const tween = <T extends object>(target: T) => new Tween(target);

/** Stops all that moves a target. */
export function stopTweens(target: object): void {
  for (const running of [...(byTarget.get(target) ?? [])]) running.stop();
}
