import { BaseComponent } from '../../core/BaseComponent.ts';

type Done = (() => void) | null;

/** Stands on the curtain: the curtain's clips call it at their ends, and it tells whoever waits. */
export class TransitionAnim extends BaseComponent {
  static override readonly type = 'game.TransitionAnim';
  inDoneCallback: Done = null;
  outDoneCallback: Done = null;

  /** the curtain is open */
  inEnd(): void {
    this.node.active = false;
    const done = this.inDoneCallback;
    this.inDoneCallback = null;
    done?.();
  }
  /** the curtain is closed */
  outEnd(): void {
    const done = this.outDoneCallback;
    this.outDoneCallback = null;
    done?.();
  }
}
