import { CMD } from '../../src/net/schema/CMD.ts';
import { UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { findRow } from '../content/findRow.ts';
import { Frame } from '../content/social/AvatarFrame.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';

interface FrameState {
  /** the frame that the player wears */
  frame: number;
}

/** everybody has the first one */
const owned = ({ goods }: Account): number[] => [
  ...new Set([Frame.Sprout, ...Object.keys(goods[UniPropType.UniPropAvatarFrame] ?? {}).map(Number)]),
];

export const frames: ServerFeature<FrameState> = {
  newState: () => ({ frame: Frame.Sprout }),
  userInfo: ({ account }) => ({ CurAvatarFrame: account.frame }),
  rules: {
    [CMD.CMD_GET_AVATAR_FRAME_REQ]: ({ account }) => ({ MyAvatarFrame: owned(account) }),

    [CMD.CMD_SET_AVATAR_FRAME_REQ]({ account }, { AvatarFrameID, RemoveNewAvatarFrameSign }) {
      if (RemoveNewAvatarFrameSign.length) return {}; // the marks of new frames live in the client
      if (!findRow('AvatarFrame', AvatarFrameID) || !owned(account).includes(AvatarFrameID))
        throw new Refusal(errcode.ERR_BAD_REQUEST);
      account.frame = AvatarFrameID;
      return {};
    },
  },
};
