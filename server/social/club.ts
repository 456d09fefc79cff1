import { CMD } from '../../src/net/schema/CMD.ts';
import { GameClubRewardType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import type { Call } from '../Call.ts';
import { clubTasks } from '../content/social/club.ts';
import { startOfDay } from '../days.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { type Claim, claimOnce } from '../wallet/claimOnce.ts';

const {
  GameClubRewardTypeJoin: JOIN,
  GameClubRewardTypeSend: SEND,
  GameClubRewardTypeThumbUp: LIKE,
} = GameClubRewardType;

interface ClubState {
  club: {
    /** when the player joined, in Unix seconds; 0 if he hasn't */
    joined: number;
    joinClaim: Claim;
    /** the day for which the rest stands */
    day: number;
    posts: number;
    likes: number;
    claims: { [task: number]: Claim };
  };
}
const freshDay = (day: number) => ({ day, posts: 0, likes: 0, claims: {} });

function today({ account, now }: Call) {
  const day = startOfDay(now);
  if (account.club.day !== day) Object.assign(account.club, freshDay(day));
  return account.club;
}

const countOf = ({ club }: Account, task: number) =>
  ({ [JOIN]: club.joined > 0 ? 1 : 0, [SEND]: club.posts, [LIKE]: club.likes })[task] ?? 0;

/** What the player does in the club. Without the runtime's keys only the plain text of developers can be read. */
function read(encrypted: string): { joined: number; posts: number; likes: number } {
  try {
    const { joined, posts, likes } = JSON.parse(Buffer.from(encrypted, 'base64').toString());
    return { joined: Number(joined) || 0, posts: Number(posts) || 0, likes: Number(likes) || 0 };
  } catch {
    throw new Refusal(errcode.ERR_BAD_REQUEST);
  }
}

/** The rewards for taking part in the game's club. */
export const club: ServerFeature<ClubState> = {
  newState: () => ({ club: { joined: 0, joinClaim: {}, ...freshDay(0) } }),
  rules: {
    [CMD.CMD_GET_GAME_CLUB_DETAIL_REQ](call, { EncryptedData }) {
      if (!call.development) throw new Refusal(errcode.ERR_GAME_CLUB_CONFIG_NOT_FOUND);
      const own = Object.assign(today(call), read(EncryptedData));
      return {
        configs: clubTasks,
        JoinTime: own.joined,
        SendNum: own.posts,
        ThumbsUpNum: own.likes,
        JoinReward: !!own.joinClaim.paid,
        SendReward: !!own.claims[SEND],
        ThumbsUpReward: !!own.claims[LIKE],
      };
    },

    [CMD.CMD_RECEIVE_GAME_CLUB_REWARDS_REQ](call, { ClubRewardType }) {
      const own = today(call);
      const task = clubTasks.find(({ RewardType }) => RewardType === ClubRewardType);
      if (!task || countOf(call.account, ClubRewardType) < task.ConditionNum)
        throw new Refusal(errcode.ERR_GAME_CLUB_REWARD_CAN_NOT_GET);
      if (ClubRewardType === JOIN) return claimOnce(call.account, own.joinClaim, task.Rewards);
      own.claims[ClubRewardType] ??= {};
      return claimOnce(call.account, own.claims[ClubRewardType], task.Rewards);
    },
  },
};
