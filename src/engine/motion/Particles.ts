import type { Point } from '../math.ts';
import { type Dot, Swarm } from '../Swarm.ts';
import { easingOf } from './easing.ts';
import { everyStep } from './everyStep.ts';

type Range = readonly [least: number, most: number];

/** How particles come, fly and go. Lengths are units, times seconds, angles degrees counter-clockwise. */
export interface ParticleData {
  readonly count: number;
  /** the time over which they come; 0 is a burst */
  readonly over?: number;
  /** whether new ones come without end */
  readonly isEndless?: boolean;
  readonly life: Range;
  readonly speed: Range;
  /** where they fly to; everywhere if not given */
  readonly direction?: Range;
  /** how much of their speed they lose, 0 to 1 a second */
  readonly drag?: number;
  /** the pull downwards, in units a second squared */
  readonly gravity?: number;
  /** how far from the middle they begin at most */
  readonly radius?: number;
  /** the size at the start, and how much of it is left at the end */
  readonly scale: Range;
  readonly shrink?: number;
  /** how they are turned at first; at random if not given */
  readonly turn?: Range;
  readonly spin?: Range;
  readonly colors?: readonly number[];
  /** whether they stay where they came when their node moves on */
  readonly stays?: boolean;
}

interface Particle extends Point {
  readonly dot: Dot;
  vx: number;
  vy: number;
  age: number;
  readonly life: number;
  readonly scale: number;
  readonly spin: number;
}

const between = ([least, most]: Range) => least + Math.random() * (most - least);
const fadeOut = easingOf('quadIn');

/** Small pictures that fly apart and fade, shown or hidden, or a one-shot would never remove itself. */
export class Particles extends Swarm {
  static readonly type: string = 'Particles';
  data: ParticleData | null = null;
  playOnLoad = true;
  /** whether the node is destroyed after the last one */
  removesItself = false;
  readonly #live: Particle[] = [];
  #halt: (() => void) | null = null;
  /** how many are still to come, with the fraction that is due */
  #left = 0;
  #due = 0;

  protected onLoad() {
    if (this.playOnLoad) this.restart();
  }
  protected onDestroy() {
    this.#halt?.();
  }

  /** Begins anew, without those still in flight. */
  restart(): void {
    this.#live.length = this.dots.length = 0;
    const { count, over = 0 } = this.data ?? { count: 0 };
    this.#left = count;
    this.#due = over > 0 ? 0 : count;
    this.#halt ??= everyStep((dt) => this.step(dt));
  }
  /** No further ones come; those in flight end as they would. */
  stop(): void {
    this.#left = 0;
  }

  private step(dt: number): void {
    const { data } = this;
    if (data) this.emitNew(data, dt);
    for (const particle of this.#live) this.move(particle, dt);
    for (let i = this.#live.length; i-- > 0; )
      if (this.#live[i]!.age >= this.#live[i]!.life) {
        this.#live.splice(i, 1);
        this.dots.splice(i, 1);
      }
    if (this.#left > 0 || this.#live.length) return;
    this.#halt?.();
    this.#halt = null;
    if (this.removesItself) this.node.destroy();
  }
  private emitNew(data: ParticleData, dt: number): void {
    const { count, over = 0, isEndless } = data;
    if (over > 0) this.#due += (count * dt) / over;
    // a long pause brings no more than one round
    this.#due = Math.min(this.#due, count);
    for (; this.#due >= 1 && this.#left > 0; this.#due--) {
      this.add(data);
      if (!isEndless) this.#left--;
    }
  }
  private add({
    radius = 0,
    direction = [0, 360],
    speed,
    life,
    scale,
    turn = [0, 360],
    spin = [0, 0],
    colors,
    stays,
  }: ParticleData): void {
    const angle = (between(direction) * Math.PI) / 180;
    const away = Math.sqrt(Math.random()) * radius;
    const start = { x: Math.cos(angle) * away, y: Math.sin(angle) * away };
    const fast = between(speed);
    const color = colors?.[Math.floor(Math.random() * colors.length)] ?? 0xffffff;
    const dot = { ...start, scale: 0, angle: between(turn), alpha: 0, color };
    this.dots.push(dot);
    this.#live.push({
      ...(stays ? this.node.toWorld(start) : start),
      dot,
      vx: Math.cos(angle) * fast,
      vy: Math.sin(angle) * fast,
      age: 0,
      life: between(life),
      scale: between(scale),
      spin: between(spin),
    });
  }
  private move(p: Particle, dt: number): void {
    const { drag = 0, gravity = 0, shrink = 0.3, stays } = this.data!;
    p.age += dt;
    const kept = (1 - drag) ** dt;
    p.vx *= kept;
    p.vy = p.vy * kept - gravity * dt;
    p.x += p.vx * dt;
    p.y += p.vy * dt;
    const share = Math.min(1, p.age / p.life);
    const at = stays ? this.node.toLocal(p) : p;
    p.dot.x = at.x;
    p.dot.y = at.y;
    p.dot.angle += p.spin * dt;
    p.dot.scale = p.scale * (1 + (shrink - 1) * share);
    p.dot.alpha = 1 - fadeOut(share);
  }
}

/** A burst that flies apart and falls a little. */
export const burst = (changes: Partial<ParticleData> = {}): ParticleData => ({
  count: 16,
  life: [0.4, 0.8],
  speed: [180, 520],
  drag: 0.95,
  gravity: 240,
  radius: 16,
  scale: [0.4, 1],
  spin: [-180, 180],
  ...changes,
});
/** Specks that stay behind something in flight. */
export const glitter = (changes: Partial<ParticleData> = {}): ParticleData => ({
  count: 30,
  over: 1,
  isEndless: true,
  life: [0.3, 0.7],
  speed: [10, 60],
  radius: 22,
  scale: [0.3, 0.7],
  spin: [-90, 90],
  stays: true,
  ...changes,
});
