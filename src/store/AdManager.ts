import type { Thing } from '../board/Thing.ts';
import { Singleton } from '../core/Singleton.ts';
import type { AdWrapper } from './AdWrapper.ts';

/** The rewarded videos. */
export class AdManager extends Singleton<AdManager>() {
  initialize(): void {}
  /** Whether the player may be asked to watch an advert; `count` uses up one of the day's times. */
  getPopOpen(_count = true): boolean {
    return false;
  }
  /** The video that opens a thing or ends its cool-down, if one can be played. */
  checkAdvertForThing(_thing: Thing): AdWrapper | null {
    return null;
  }
}
