import { Singleton } from '../../core/Singleton.ts';
import type { Tables } from '../../net/schema/tables.ts';

/** The community club. */
export class GameHubModule extends Singleton<GameHubModule>() {
  joinGameHubReward: Tables['JoinGameClubReward'][] = [];
  dailyGameHubReward: Tables['DailyGameClubReward'][] = [];

  initialize(): void {}
}
