import { CMD } from '../../src/net/schema/CMD.ts';
import type { Feature } from '../Feature.ts';

interface GuideState {
  /** whether each guide is done, by its type */
  guides: Record<number, boolean>;
}

export const guides: Feature<GuideState> = {
  rules: {
    [CMD.CMD_USER_GUIDES_COMPLETED_REQ]({ account }, { GuidesType }) {
      account.guides[GuidesType] = true;
      return { UserGuidesCompleted: account.guides };
    },
  },
  newState: () => ({ guides: { 0: false, 1: false, 2: false, 3: false } }),
  userInfo: ({ account }) => ({ UserGuidesCompleted: account.guides }),
};
