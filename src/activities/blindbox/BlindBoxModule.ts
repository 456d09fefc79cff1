import { Module } from '../../core/Module.ts';

/** The daily blind box. */
export class BlindBoxModule extends Module {
  /** the stars from which it is open, 0 for not known yet */
  readonly openStar: number = 0;

  /** Shows the boxes of a friend who sent a link, and calls back once they are closed. */
  onReceiveBlindBox(_uid: string, _linkTime: number, done: () => void): void {
    done();
  }
}
