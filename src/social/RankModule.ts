import { Singleton } from '../core/Singleton.ts';
import { services } from '../core/services.ts';

/** The rankings. */
export class RankModule extends Singleton<RankModule>() {
  init(): void {
    services.moduleManager.dailyTimes.register('rank_initiative_pop');
  }
  initialize(): void {}
}
