import { Component } from '../Component.ts';
import { platform } from '../platform.ts';
import { AnimationState } from './AnimationState.ts';
import type { Clip } from './Clip.ts';
import { ClipStage } from './ClipStage.ts';
import { everyStep } from './everyStep.ts';

/** detail of the node events "clip-finished", when a clip ran out, and "clip-stopped", when it ended in any way */
export interface ClipEnd {
  name: string;
}

/** Plays clips on its node, shown or hidden. */
export class Animation extends Component {
  static readonly type: string = 'Animation';
  /** the clips by the names under which they are played; the first one also without a name */
  clips: Readonly<Record<string, Clip>> = {};
  playOnLoad = false;
  // hard private, since a copied node must not share them
  readonly #states = new Map<string, AnimationState>();
  readonly #stage = new ClipStage();

  protected onLoad() {
    if (this.playOnLoad) this.play();
  }

  protected onEnable() {
    this.#stage.catchUp();
  }

  get isPlaying(): boolean {
    return this.playing.length > 0;
  }
  private get playing(): AnimationState[] {
    return [...this.#states.values()].filter(({ isPlaying }) => isPlaying);
  }

  /** The state of a clip by name, null when there is no such clip. */
  getState(name = Object.keys(this.clips)[0] ?? ''): AnimationState | null {
    const state = this.#states.get(name);
    if (state) return state;
    return Object.hasOwn(this.clips, name) ? this.createState(this.clips[name]!, name) : null;
  }
  /** Makes a state of any clip; it replaces and stops its namesake. */
  createState(clip: Clip, name = clip.name): AnimationState {
    this.#states.get(name)?.stop();
    const state = new AnimationState(this, this.#stage, clip, name);
    this.#states.set(name, state);
    return state;
  }

  /** Plays a clip from its start in place of all others. */
  play(name?: string): void {
    const next = this.getState(name);
    for (const state of this.playing) if (state !== next) state.stop();
    if (next) next.play();
    else this.miss(name ?? '');
  }
  pause(): void {
    for (const state of this.playing) state.pause();
  }
  resume(): void {
    for (const state of this.playing) state.resume();
  }
  /** Ends all clips and leaves the node as it stands. */
  stop(): void {
    for (const state of this.playing) state.stop();
  }
  /** Ends all clips and puts back all that they moved. */
  reset(): void {
    this.stop();
    this.#stage.rest();
  }

  /** Plays a clip once, beside others that play; settles when it ends in any way. */
  async playAsync(clip: Clip | string, name?: string): Promise<void> {
    const found = typeof clip === 'string' ? this.getState(clip)?.clip : clip;
    if (found) await this.createState(found, typeof clip === 'string' ? clip : name).playAsync();
    else this.warn(clip as string);
  }

  private warn(name: string): void {
    platform.print('warn', `AnimationClip or AnimationState named ${name} not found`);
  }
  /** Whoever waits for a clip that doesn't exist hears of its end in the next frame. */
  private miss(name: string): void {
    this.warn(name);
    const halt = everyStep(() => {
      halt();
      this.node.emit('clip-finished', { name } satisfies ClipEnd);
      this.node.emit('clip-stopped', { name } satisfies ClipEnd);
    });
  }
}
