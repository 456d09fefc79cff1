import { CMD } from '../../src/net/schema/CMD.ts';
import type { UserEstateInfo } from '../../src/net/schema/gen/gamesrv.ts';
import type { Feature } from '../Feature.ts';

interface EstateState {
  estate: UserEstateInfo;
  /** the chapters whose reward was taken, by stage */
  claimedChapters: Record<number, number[]>;
  /** the units for whose collection of skins the reward was taken */
  claimedUnits: string[];
  starStage: number;
}

export const estate: Feature<EstateState> = {
  rules: {
    [CMD.CMD_CHECK_NEW_CHAPTER_REWARD_STATUS_REQ]: ({ account }) => ({
      ChapterInfo: Object.fromEntries(
        Object.entries(account.claimedChapters).map(([stage, ChapterId]) => [stage, { ChapterId }]),
      ),
    }),
    [CMD.CMD_CHECK_SKIN_COLLECTION_REWARD_STATUS_REQ]: ({ account }) => ({ CompleteUnit: account.claimedUnits }),
  },
  newState: () => ({
    estate: { CurStageId: 1, ChapterId: 1, CompletedTaskIds: [], UnitStates: [] },
    claimedChapters: {},
    claimedUnits: [],
    starStage: 0,
  }),
  userInfo: ({ account }) => ({ EstateInfo: account.estate, StarRewardProgress: account.starStage }),
};
