import { Logger } from '../../core/Logger.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';

/** Makes the animations of a skeleton awaitable. It takes over the skeleton's listeners. */
export class SpineWrapper {
  private readonly logger: Logger;
  /** by the name of the animation */
  private readonly waiters = new Map<string, (() => void)[]>();

  constructor(
    tag: string,
    readonly skeleton: Skeleton,
  ) {
    this.logger = new Logger(tag);
    skeleton.startListener = null;
    skeleton.completeListener = (name) => this.settle(name);
    // one that was replaced, cleared or destroyed never completes
    skeleton.endListener = (name) => this.settle(name);
  }

  show(): void {
    this.skeleton.node.active = true;
  }
  hide(): void {
    this.skeleton.node.active = false;
  }
  setScale(x: number, y: number): void {
    this.skeleton.node.scaleX = x;
    this.skeleton.node.scaleY = y;
  }

  setAnimation(track: number, name: string, loop: boolean): void {
    this.skeleton.setAnimation(track, name, loop);
  }
  addAnimation(track: number, name: string, loop: boolean): void {
    this.skeleton.addAnimation(track, name, loop);
  }
  /** Sets how long one animation takes to turn into another. */
  setMix(from: string, to: string, seconds: number): void {
    this.skeleton.setMix(from, to, seconds);
  }
  setMixAll(seconds: number, ...names: string[]): void {
    for (const from of names) for (const to of names) if (from !== to) this.setMix(from, to, seconds);
  }

  /** Plays an animation once in place of everything else; settles when it ends. */
  setAnimationAsync(track: number, name: string): Promise<void> {
    const { skeleton } = this;
    this.show();
    skeleton.clearTracks();
    skeleton.setToSetupPose();
    skeleton.setAnimation(track, name, false);
    return this.wait(name);
  }
  /** Queues an animation; settles when it ends. */
  addAnimationAsync(track: number, name: string, delay = 0): Promise<void> {
    this.skeleton.addAnimation(track, name, false, delay);
    return this.wait(name);
  }
  /** Lets time pass for a skeleton that is moved by hand. */
  update(seconds: number): void {
    this.skeleton.updateAnimation(seconds);
  }

  private wait(name: string): Promise<void> {
    if (!this.skeleton.findAnimation(name)) {
      this.logger.error(`there is no animation ${name}`);
      return Promise.resolve();
    }
    return new Promise((resolve) => {
      this.waiters.set(name, [resolve, ...(this.waiters.get(name) ?? [])]);
    });
  }
  private settle(name: string): void {
    const waiting = this.waiters.get(name) ?? [];
    this.waiters.delete(name);
    for (const resume of waiting) resume();
  }
}
