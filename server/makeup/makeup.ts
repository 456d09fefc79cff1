import { CMD } from '../../src/net/schema/CMD.ts';
import { BOARD_ID, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { isOver } from '../activities/shares.ts';
import { makeupBoxes, makeupLevels, makeupPacks, makeupTerms } from '../content/activities/makeup.ts';
import { opensAt } from '../content/opensAt.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay } from '../wallet/pay.ts';
import { change } from '../wallet/wallet.ts';
import { addMakeupPoints, isOwed, type MakeupState, makeupSeasonOf, standing, takeBox, takeLevels } from './season.ts';

const flags = (levels: readonly number[]) => Object.fromEntries(levels.map((level) => [level, true]));
const passLevels = makeupLevels.map(({ score, isGreat, rewards: [free, first, second] }, Level) => ({
  Level,
  Score: score,
  IsBigPrize: isGreat,
  FreeRewards: [free],
  Paid1Rewards: [first],
  Paid2Rewards: [second],
}));
const best = makeupBoxes.at(-1)!.prop;

export const makeup: ServerFeature<MakeupState> = {
  newState: () => ({ makeup: null }),
  rules: {
    [CMD.CMD_GET_ACT_MAKEUP_STATUS_REQ](call) {
      const season = makeupSeasonOf(call);
      if (!season) return {};
      const { level, left, needed } = standing(season);
      const over = isOver(season, call.now);
      return {
        Config: {
          BoardID: BOARD_ID.MAKEUP,
          UnlockStar: opensAt.makeup,
          TurboDiamonds: makeupTerms.diamondsALevel,
          StartTimeTS: season.run.start,
          EndTimeTS: season.run.end,
          GiftPackID1: makeupPacks[0]!.id,
          GiftPackID2: makeupPacks[1]!.id,
          ExtraScore: makeupTerms.boxScore,
          ExtraMaxTimes: makeupTerms.boxes,
          ExtraReward1: makeupTerms.bonus[0],
          ExtraReward2: makeupTerms.bonus[1],
        },
        IsOpen: !over,
        Topic: season.look,
        PassLevel: level,
        PassLevels: passLevels,
        PassScore: left,
        PassMaxScore: needed,
        ExtraBig1: best,
        ExtraBig2: best,
        Paid1Extra: season.boxes[0],
        Paid2Extra: season.boxes[1],
        ExtraDisp: makeupBoxes.map(({ prop, percent }) => ({ Prop: prop, Percentage: percent })),
        FreeClaimed: flags(season.claimed[0]),
        Paid1Claimed: flags(season.claimed[1]),
        Paid2Claimed: flags(season.claimed[2]),
        PassIsPaid1: season.isPaid[0],
        PassIsPaid2: season.isPaid[1],
        HasReward: over && isOwed(season),
      };
    },

    [CMD.CMD_CLAIM_ACT_MAKEUP_PASS_REWARD_REQ](call, request) {
      const season = makeupSeasonOf(call);
      if (!season) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
      const { Levels, ClaimFree, ClaimPaid1, ClaimPaid2, ClaimExtra1, ClaimExtra2 } = request;
      const rewards = [
        ...[ClaimFree, ClaimPaid1, ClaimPaid2].flatMap((asked, track) =>
          asked ? takeLevels(season, track, Levels) : [],
        ),
        ...(ClaimExtra1 ? takeBox(season, 0) : []),
        ...(ClaimExtra2 ? takeBox(season, 1) : []),
      ];
      if (!rewards.length) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
      return pay(call.account, rewards);
    },

    [CMD.CMD_BUY_ACT_MAKEUP_PASS_LEVEL_REQ](call, { Count }) {
      const season = makeupSeasonOf(call);
      if (!season || isOver(season, call.now)) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
      const { level } = standing(season);
      if (Count < 1 || level + Count > makeupLevels.length) throw new Refusal(errcode.ERR_PASS_LEVEL_OVERFLOW);
      change(call.account, PropertyType.Diamond, -Count * makeupTerms.diamondsALevel);
      const bought = makeupLevels.slice(level, level + Count).reduce((sum, { score }) => sum + score, 0);
      addMakeupPoints(season, bought, call.random);
      return {};
    },
  },
};
