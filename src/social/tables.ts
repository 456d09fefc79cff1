import { services } from '../core/services.ts';
import type { TableProcessors } from '../core/tables/TableManager.ts';

export const socialTables: TableProcessors = {
  JoinGameClubReward({ Ary }) {
    services.gameHubModule.joinGameHubReward = Ary;
  },
  DailyGameClubReward({ Ary }) {
    services.gameHubModule.dailyGameHubReward = Ary;
  },
};
