import { Module } from '../../core/Module.ts';

/** The bingo event. */
export class BingoModule extends Module {
  readonly isOpen: boolean = false;
  readonly isOnline: boolean = false;
  readonly isNewbie: boolean = false;
  readonly isReady: boolean = false;
}
