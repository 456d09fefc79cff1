import { Module } from '../../core/Module.ts';

/** The treasure activity. */
export class ActTreasureModule extends Module {
  readonly isOnline: boolean = false;

  /** Recounts what its orders ask for. */
  updateTaskOrderStatus(): void {}
}
