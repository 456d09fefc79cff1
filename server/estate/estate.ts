import type { UserEstateInfo } from '../../src/net/schema/gen/gamesrv.ts';
import type { Feature } from '../Feature.ts';

interface EstateState {
  estate: UserEstateInfo;
  starStage: number;
}

export const estate: Feature<EstateState> = {
  rules: {},
  newState: () => ({
    estate: {
      CurStageId: 1,
      ChapterId: 0,
      CompletedTaskIds: [],
      UnitStates: [{ UnitId: 'mofamen_leftdown', CurSkinId: 0, states: [] }],
    },
    starStage: 0,
  }),
  userInfo: ({ account }) => ({ EstateInfo: account.estate, StarRewardProgress: account.starStage }),
};
