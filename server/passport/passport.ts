import { CMD } from '../../src/net/schema/CMD.ts';
import { BOARD_ID, PropertyType, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import { boardOf } from '../board/boards.ts';
import type { Call } from '../Call.ts';
import { passDays, passLevels, passTerms } from '../content/activities/pass.ts';
import { findRow } from '../content/findRow.ts';
import { opensAt } from '../content/opensAt.ts';
import { startOfDay } from '../days.ts';
import { handIn } from '../orders/handIn.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay, summed } from '../wallet/pay.ts';
import { change, totals } from '../wallet/wallet.ts';
import { addPoints, dayOf, hasStars, levelOf, type PassState, type Season, seasonOf } from './season.ts';

function describe(call: Call) {
  const season = seasonOf(call);
  if (!season) return {};
  const { run, today } = season;
  const rows = passLevels.map((_, row) => row);
  return {
    Level: levelOf(season),
    Score: season.points % passTerms.pointsALevel,
    MaxScore: passTerms.pointsALevel,
    IsPaid: season.isPaid,
    NormalOrderScore: today.since === startOfDay(call.now) ? today.points : 0,
    CurrConfig: {
      UnlockStar: opensAt.seasonPass,
      StartTS: run.start,
      EndTS: run.end,
      TurboDiamonds: passTerms.diamondsALevel,
      DailyScore: passTerms.dailyPoints,
    },
    FreeClaimed: rows.map((row) => season.free.includes(row)),
    PaidClaimed: rows.map((row) => season.paid.includes(row)),
    OrderDay: season.orderDay,
    Day: dayOf(season, call.now),
    OrderIndex: season.orderIndex,
  };
}
function openSeason(call: Call): Season {
  const season = hasStars(call.account) && seasonOf(call);
  if (!season) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
  return season;
}

/** Marks a row's reward as taken, and gives what it brings. */
function take(season: Season, row: number, isPaid: boolean): Partial<UniProp>[] {
  if (isPaid && !season.isPaid) throw new Refusal(errcode.ERR_PASS_NOT_PAID);
  if (!passLevels[row] || row >= levelOf(season)) throw new Refusal(errcode.ERR_PASS_LEVEL_UNCOMPLETE);
  const taken = isPaid ? season.paid : season.free;
  if (taken.includes(row)) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
  taken.push(row);
  return isPaid ? passLevels[row].paid : [passLevels[row].free];
}
function takeAll(season: Season) {
  const rows = passLevels.slice(0, levelOf(season)).map((_, row) => row);
  const left = (taken: number[]) => rows.filter((row) => !taken.includes(row));
  const rewards = [
    ...left(season.free).flatMap((row) => take(season, row, false)),
    ...(season.isPaid ? left(season.paid).flatMap((row) => take(season, row, true)) : []),
  ];
  if (!rewards.length) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
  return rewards;
}

export const passport: ServerFeature<PassState> = {
  newState: () => ({ season: null }),
  userInfo(call) {
    seasonOf(call);
    return {};
  },
  rules: {
    [CMD.CMD_GET_PASS_INFO_REQ]: describe,

    [CMD.CMD_CLAIM_PASS_REWARD_REQ](call, { IsClaimAll, IsPaidReward, Level }) {
      const season = openSeason(call);
      const rewards = summed(IsClaimAll ? takeAll(season) : take(season, Level, IsPaidReward));
      pay(call.account, rewards);
      const of = (type: UniPropType) => rewards.filter(({ Type }) => Type === type);
      return {
        RewardProperty: of(UniPropType.UniPropTypeProperty).map(({ ID, Num }) => ({ Type: ID, Num })),
        AddThings: of(UniPropType.UniPropTypeThing).map(({ ID, Num }) => ({ ID, Num })),
        CurProperty: totals(call.account),
      };
    },

    [CMD.CMD_COMPLETE_PASS_ORDER_REQ](call, { GridIDs }) {
      const season = openSeason(call);
      const id = season.orderDay <= dayOf(season, call.now) && passDays[season.orderDay - 1]?.[season.orderIndex];
      if (!id || levelOf(season) >= passTerms.levels) throw new Refusal(errcode.ERR_NO_SUCH_ORDER_TO_COMPLETE);
      const { Duty, PassScore, Rewards } = findRow('Order', id)!;
      handIn(boardOf(call.account, BOARD_ID.MAIN), GridIDs, Duty!);
      addPoints(season, PassScore!);
      season.orderIndex++;
      if (season.orderIndex === passDays[season.orderDay - 1]!.length) {
        season.orderDay++;
        season.orderIndex = 0;
      }
      pay(call.account, Rewards!);
      return { Info: describe(call), CurProperty: totals(call.account) };
    },

    [CMD.CMD_BUY_PASS_LEVEL_REQ](call, { Levels }) {
      const season = openSeason(call);
      if (!season.isPaid) throw new Refusal(errcode.ERR_PASS_NOT_PAID);
      if (Levels < 1 || levelOf(season) + Levels > passTerms.levels) throw new Refusal(errcode.ERR_PASS_LEVEL_OVERFLOW);
      change(call.account, PropertyType.Diamond, -Levels * passTerms.diamondsALevel);
      addPoints(season, Levels * passTerms.pointsALevel);
      return { CurProperty: totals(call.account) };
    },
  },
};
