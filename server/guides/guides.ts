import { CMD } from '../../src/net/schema/CMD.ts';
import { UserGuidesType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';

interface GuideState {
  /** whether each guide is done, by its type */
  guidesDone: Record<number, boolean>;
}

export const guides: ServerFeature<GuideState> = {
  rules: {
    [CMD.CMD_USER_GUIDES_COMPLETED_REQ]({ account }, { GuidesType }) {
      if (!(GuidesType in UserGuidesType)) throw new Refusal(errcode.ERR_BAD_REQUEST);
      account.guidesDone[GuidesType] = true;
      return { UserGuidesCompleted: account.guidesDone };
    },
  },
  newState: () => ({ guidesDone: {} }),
  userInfo: ({ account }) => ({ UserGuidesCompleted: account.guidesDone }),
};

/** A player who has been through the tutorial, as all have who played before there was one. */
export function passTutorial<A extends Pick<Account, 'guidesDone'>>(account: A): A {
  account.guidesDone[UserGuidesType.BaseGuides] = true;
  return account;
}
export const hasPassedTutorial = ({ guidesDone }: Account): boolean => !!guidesDone[UserGuidesType.BaseGuides];
