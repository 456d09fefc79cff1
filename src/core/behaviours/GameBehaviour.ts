import type { Feature } from '../async/Feature.ts';
import { services } from '../services.ts';

/** An action that waits until nothing else is on the screen. */
export class GameBehaviour {
  /** settled by the action when its work is over; without one it's over when it returns */
  resultFeature: Feature<unknown> | null = null;

  constructor(
    public callback: (() => void) | null = null,
    public executCondition: (() => boolean) | null = null,
    /** the highest runs first */
    public priority = 0,
    /** of those with the same tag one waits or runs at a time */
    public tag = '',
  ) {}

  invoke(): void {
    services.gameBehaviourManager.invoke(this);
  }
  isMeetCondition(): boolean {
    return this.executCondition?.() ?? true;
  }
  reset(): void {
    this.tag = '';
    this.priority = 0;
    this.callback = null;
    this.executCondition = null;
  }
}
