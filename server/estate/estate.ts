import type { UniProp, UserEstateInfo } from '../../src/net/schema/gen/gamesrv.ts';
import { joined } from '../../src/net/schema/joined.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { buildRules } from './build.ts';
import { claimRules } from './claims.ts';
import { skinRules } from './skins.ts';

interface EstateState {
  estate: UserEstateInfo;
  /** what the last task paid, for a client that missed the reply */
  lastBuild: { task: string; rewards: Partial<UniProp>[] } | null;
  /** the chapters whose reward was taken, by stage */
  claimedChapters: Record<number, number[]>;
  /** the places for whose collection of skins the reward was taken */
  claimedUnits: string[];
  /** the stars for which the last reward was taken */
  starStage: number;
}

export const estate: ServerFeature<EstateState> = {
  rules: joined(buildRules, skinRules, claimRules),
  newState: () => ({
    estate: { CurStageId: 1, ChapterId: 1, CompletedTaskIds: [], UnitStates: [] },
    lastBuild: null,
    claimedChapters: {},
    claimedUnits: [],
    starStage: 0,
  }),
  userInfo: ({ account }) => ({ EstateInfo: account.estate, StarRewardProgress: account.starStage }),
};
