import { CMD } from '../../src/net/schema/CMD.ts';
import { DRESS_SUIT_GET_WAY } from '../../src/net/schema/configEnums.ts';
import { BOARD_ID, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { weekNumber } from '../activities/calendar.ts';
import { forget } from '../activities/held.ts';
import { claimStep, crowned, unclaimedRewards } from '../activities/ladder.ts';
import { isOfUseElsewhere, sendThingsLeft } from '../activities/leftovers.ts';
import { isOver, type Share, shareOf } from '../activities/shares.ts';
import type { Call } from '../Call.ts';
import { memorialSteps } from '../content/activities/memorial.ts';
import { globalRankRewards, JOIN_ROOM, roomRankRewards } from '../content/activities/memorialRanks.ts';
import { suitOfWeek } from '../content/collections/DressSuit.ts';
import { opensAt } from '../content/opensAt.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay, summed } from '../wallet/pay.ts';
import { totalProps } from '../wallet/wallet.ts';
import { globalRanking, rankRewards, roomOf, roomRanking, SCORE, scoreOf } from './ranks.ts';

interface MemorialShare extends Share {
  /** steps of the ladder, by their index */
  claimed: number[];
  /** what was left at the end */
  isPaid?: true;
}
interface MemorialState {
  memorial: MemorialShare | null;
}

/** The fair's steps of a run. */
const stepsOf = ({ run }: Share) => crowned(memorialSteps, suitOfWeek(DRESS_SUIT_GET_WAY.MEMORIAL, weekNumber(run)));

/** What the player reached and didn't claim in time. Things of the fair are worth nothing without it. */
function leftSteps(account: Account, share: MemorialShare): Partial<UniProp>[] {
  return unclaimedRewards(stepsOf(share), share.claimed, scoreOf(account))
    .filter(({ Type, ID }) => Type !== UniPropType.UniPropTypeThing || isOfUseElsewhere(ID!))
    .map((reward) => ({ ...reward, BoardID: BOARD_ID.MAIN }));
}

/** All that the end of a run leaves for the player, until he has it. */
function owed(call: Call, share: MemorialShare) {
  const ranks = rankRewards(call.account, share, call.now);
  const room = summed([...ranks.MyRankReward, ...leftSteps(call.account, share)]);
  const isOwed = isOver(share, call.now) && !share.isPaid && room.length + ranks.MyGlobalRankReward.length > 0;
  return { ranks, room, isOwed };
}

function currentShare(call: Call): MemorialShare | null {
  const { account } = call;
  sendThingsLeft(call, 'memorial', account.memorial, BOARD_ID.MEMORIAL);
  account.memorial = shareOf(call, account.memorial, {
    name: 'memorial',
    isOwed: (share) => owed(call, share).isOwed,
    begin(run) {
      delete account.boards[BOARD_ID.MEMORIAL];
      forget(account, SCORE);
      return { run, claimed: [] };
    },
  });
  return account.memorial;
}

/** The next step to claim, counted from 1. */
function standing(account: Account, { claimed }: MemorialShare) {
  const next = memorialSteps[claimed.length] ?? memorialSteps.at(-1)!;
  return { Score: scoreOf(account), ScoreLevel: claimed.length + 1, LevelMaxScore: next.score };
}

const byRank = (rewards: Record<number, Partial<UniProp>[]>) =>
  Object.fromEntries(Object.entries(rewards).map(([rank, Reward]) => [rank, { Reward }]));

export const memorial: ServerFeature<MemorialState> = {
  newState: () => ({ memorial: null }),
  rules: {
    [CMD.CMD_GET_ACT_BOARD_STATUS_REQ](call) {
      const { account } = call;
      const share = currentShare(call);
      if (!share) return { BoardID: BOARD_ID.MEMORIAL };
      const due = owed(call, share);
      return {
        BoardID: BOARD_ID.MEMORIAL,
        UnlockStar: opensAt.memorial,
        StartTime: share.run.start,
        EndTime: share.run.end,
        ScoreReward: Object.fromEntries(stepsOf(share).map(({ rewards }, i) => [i + 1, { Reward: rewards }])),
        RankReward: byRank(roomRankRewards),
        GlobalRankReward: byRank(globalRankRewards),
        RoomID: roomOf(account, share),
        UnlockScore: JOIN_ROOM,
        ...(due.isOwed ? { GetReward: true, ...due.ranks } : {}),
        ...standing(account, share),
      };
    },

    [CMD.CMD_GET_ACT_BOARD_SCORE_REWARD_REQ](call) {
      const { account, now } = call;
      const share = currentShare(call);
      if (!share || isOver(share, now)) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
      const rewards = claimStep(stepsOf(share), share.claimed, share.claimed.length, scoreOf(account));
      return { ...pay(account, rewards), ...standing(account, share) };
    },

    [CMD.CMD_GET_ACT_BOARD_ROOM_RANK_REQ](call) {
      const share = currentShare(call);
      if (!share || !roomOf(call.account, share)) return {};
      const { all, own } = roomRanking(call.account, share, call.now);
      return { RoomRank: all, MyselfRank: own };
    },

    [CMD.CMD_GET_ACT_BOARD_GLOBAL_RANK_REQ](call) {
      const share = currentShare(call);
      if (!share) return {};
      const { all, own } = globalRanking(call.account, share, call.now);
      return { RoomRank: all, MyselfRank: own };
    },

    [CMD.CMD_GET_ACT_BOARD_ROOM_RANK_REWARD_REQ](call) {
      const { account } = call;
      const share = currentShare(call);
      const due = share && owed(call, share);
      if (!share || !due?.isOwed) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
      share.isPaid = true;
      const { RewardProps: RoomRewardProps } = pay(account, due.room);
      const { RewardProps: GlobalRewardProps } = pay(account, due.ranks.MyGlobalRankReward);
      return { RoomRewardProps, GlobalRewardProps, CurrProps: totalProps(account) };
    },
  },
};
