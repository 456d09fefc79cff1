import { CMD } from '../../src/net/schema/CMD.ts';
import { UserGuidesType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Feature } from '../Feature.ts';
import { Refusal } from '../Refusal.ts';

interface GuideState {
  /** whether each guide is done, by its type */
  guidesDone: Record<number, boolean>;
}

export const guides: Feature<GuideState> = {
  rules: {
    [CMD.CMD_USER_GUIDES_COMPLETED_REQ]({ account }, { GuidesType }) {
      if (!(GuidesType in UserGuidesType)) throw new Refusal(errcode.ERR_BAD_REQUEST);
      account.guidesDone[GuidesType] = true;
      return { UserGuidesCompleted: account.guidesDone };
    },
  },
  // a player has nothing to go through before the board is open
  newState: () => ({ guidesDone: { [UserGuidesType.BaseGuides]: true } }),
  userInfo: ({ account }) => ({ UserGuidesCompleted: account.guidesDone }),
};
