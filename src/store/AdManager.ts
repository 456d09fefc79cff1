import { Singleton } from '../core/Singleton.ts';

/** The rewarded videos. */
export class AdManager extends Singleton<AdManager>() {
  initialize(): void {}
  /** Whether the player may be asked to watch an advert; `count` uses up one of the day's times. */
  getPopOpen(_count = true): boolean {
    return false;
  }
}
