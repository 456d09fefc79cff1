import { CMD } from '../../src/net/schema/CMD.ts';
import { BOARD_ID, UniPropActType, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { claimStep, reachedSteps, unclaimedRewards } from '../activities/ladder.ts';
import { isOver, type Share, shareOf } from '../activities/shares.ts';
import type { Call } from '../Call.ts';
import { memorialChains, memorialSteps } from '../content/memorial.ts';
import { opensAt } from '../content/opensAt.ts';
import { categoryOf } from '../content/taps.ts';
import type { Feature } from '../Feature.ts';
import { Refusal } from '../Refusal.ts';
import { pay } from '../wallet/pay.ts';

interface MemorialShare extends Share {
  /** steps of the ladder, by their index */
  claimed: number[];
}
interface MemorialState {
  memorial: MemorialShare | null;
}

const ACT = UniPropType.UniPropTypeAct;
const SCORE = UniPropActType.UniPropActTypeBoard1Score;

const scoreOf = ({ goods }: Account) => goods[ACT]?.[SCORE] ?? 0;

/** What the player reached and didn't claim in time. Things of the fair are worth nothing without it. */
function owed(account: Account, { claimed }: MemorialShare): Partial<UniProp>[] {
  const isOfFair = ({ Type, ID }: Partial<UniProp>) =>
    Type === UniPropType.UniPropTypeThing && memorialChains.some(({ category }) => category === categoryOf(ID!));
  return unclaimedRewards(memorialSteps, claimed, scoreOf(account))
    .filter((reward) => !isOfFair(reward))
    .map((reward) => ({ ...reward, BoardID: BOARD_ID.MAIN }));
}

function currentShare(call: Call): MemorialShare | null {
  const { account } = call;
  account.memorial = shareOf(call, account.memorial, {
    name: 'memorial',
    isOwed: (share) => owed(account, share).length > 0,
    begin(run) {
      delete account.boards[BOARD_ID.MEMORIAL];
      delete account.goods[ACT]?.[SCORE];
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

export const memorial: Feature<MemorialState> = {
  newState: () => ({ memorial: null }),
  rules: {
    [CMD.CMD_GET_ACT_BOARD_STATUS_REQ](call) {
      const { account, now } = call;
      const share = currentShare(call);
      if (!share) return { BoardID: BOARD_ID.MEMORIAL };
      return {
        BoardID: BOARD_ID.MEMORIAL,
        UnlockStar: opensAt.memorial,
        StartTime: share.run.start,
        EndTime: share.run.end,
        ScoreReward: Object.fromEntries(memorialSteps.map(({ rewards }, i) => [i + 1, { Reward: rewards }])),
        GetReward: isOver(share, now) && owed(account, share).length > 0,
        ...standing(account, share),
      };
    },

    [CMD.CMD_GET_ACT_BOARD_SCORE_REWARD_REQ](call) {
      const { account, now } = call;
      const share = currentShare(call);
      if (!share || isOver(share, now)) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
      const rewards = claimStep(memorialSteps, share.claimed, share.claimed.length, scoreOf(account));
      return { ...pay(account, rewards), ...standing(account, share) };
    },

    [CMD.CMD_GET_ACT_BOARD_ROOM_RANK_REWARD_REQ](call) {
      const { account, now } = call;
      const share = currentShare(call);
      if (!share || !isOver(share, now)) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
      const { RewardProps, CurrProps } = pay(account, owed(account, share));
      if (!RewardProps.length) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
      share.claimed = memorialSteps.slice(0, reachedSteps(memorialSteps, scoreOf(account))).map((_, i) => i);
      return { RoomRewardProps: RewardProps, CurrProps };
    },
  },
};
