import { services } from '../../core/services.ts';
import type { UserInfoResult } from '../../engine/MiniGameHost.ts';

export type RankTab = 'friend' | 'global' | 'area';

/** What the rankings are opened with. */
export interface RankParam {
  tab?: RankTab;
  /** who the player is outside the game, if he has told */
  user?: UserInfoResult;
}

/** where the tab shown last is kept */
export const lastTabKey = () => `last_rank_tab_${services.dataManager.userInfo?.Uid ?? ''}`;
