import { Module } from '../../core/Module.ts';

/** The treasure activity. */
export class ActTreasureModule extends Module {
  readonly isOnline: boolean = false;

  async openActTreasureView(): Promise<void> {}

  /** Recounts what its orders ask for. */
  updateTaskOrderStatus(): void {}
}
