import { CMD } from '../../src/net/schema/CMD.ts';
import type { Gender } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import type { ServerFeature } from '../ServerFeature.ts';

interface ProfileState {
  /** who the player is outside the game, if he has told; others see it */
  profile: { name: string; avatar: string; gender: Gender };
}
const LONGEST_NAME = 32;

export const profile: ServerFeature<ProfileState> = {
  newState: () => ({ profile: { name: '', avatar: '', gender: 0 } }),
  rules: {
    [CMD.CMD_UPDATE_USER_INFO_REQ]({ account }, { name, avatar, gender }) {
      account.profile = { name: name.slice(0, LONGEST_NAME), avatar, gender };
      return {};
    },
  },
};

/** How others know the player; without a name of his own as he reads it on his estate. */
export const nameOf = ({ profile, uid }: Account) => profile.name || `Player-${uid}`;
