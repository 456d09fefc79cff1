/*
 * Answers the client's requests about the treasure hunt: its status, its steps, the handing in of
 * orders, the claiming of steps and the lottery. The hunt itself is kept by `huntOf` and
 * `openHunt`, which each handler that needs it calls before it reads any points, tickets or coins,
 * because those calls may settle an old run and begin a new one. `huntOf` also yields a hunt that
 * is over, whereas `openHunt` refuses then.
 */
import { CMD } from '../../src/net/schema/CMD.ts';
import { BOARD_ID, UniPropActType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { held } from '../activities/held.ts';
import { claimStep } from '../activities/ladder.ts';
import { isOver } from '../activities/shares.ts';
import { boardOf } from '../board/boards.ts';
import { orderCoins } from '../content/activities/treasure.ts';
import { opensAt } from '../content/opensAt.ts';
import { handIn } from '../orders/handIn.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay } from '../wallet/pay.ts';
import { huntOf, openHunt, stepsOf, type TreasureState } from './hunt.ts';
import { draw, lotteryStatus } from './lottery.ts';

const {
  UniPropActTypeTreasureLottery: TICKETS,
  UniPropActTypeTreasureOrderCoin: COINS,
  UniPropActTypeTreasureOrderScore: POINTS,
} = UniPropActType;

export const treasure: ServerFeature<TreasureState> = {
  newState: () => ({ treasure: null }),
  rules: {
    [CMD.CMD_GET_ACT_TREASURE_STATUS_REQ](call) {
      const { account, now } = call;
      const hunt = huntOf(call);
      if (!hunt) return {};
      // A hunt that is over still shows its times and amounts, but no orders; `openHunt` would
      // throw for it.
      const isOpen = !isOver(hunt, now);
      return {
        Open: isOpen,
        UnlockStar: opensAt.treasure,
        StartTime: hunt.run.start,
        EndTime: hunt.run.end,
        MyScore: held(account, POINTS),
        MyLottery: held(account, TICKETS),
        MyOrderCoin: held(account, COINS),
        ScoreProgress: hunt.claimed,
        Orders: isOpen ? openHunt(call).orders : [],
        ...lotteryStatus,
      };
    },

    // Needs no hunt of the player: without a run `stepsOf` takes the suit of week 0.
    [CMD.CMD_ACT_TREASURE_REWARD_CONFIG_REQ]: ({ runOf }) => ({
      List: stepsOf(runOf('treasure')).map(({ score, rewards, box }) => ({
        Score: score,
        Rewards: rewards,
        TreasureIcon: box,
      })),
    }),

    [CMD.CMD_SUBMIT_ACT_TREASURE_ORDER_REQ](call, { OrderChianId, OrderID, GridIDs, UseOrderCoin }) {
      const { account } = call;
      const hunt = openHunt(call);
      // Place and id must both fit, so a request for an order that has since been replaced at its
      // place finds nothing.
      const order = hunt.orders.find((one) => one.OrderChianId === OrderChianId && one.OrderId === OrderID);
      if (!order) throw new Refusal(errcode.ERR_NO_SUCH_ORDER_TO_COMPLETE);
      if (UseOrderCoin) {
        const { CostOrderCoin } = order;
        if (!CostOrderCoin || held(account, COINS) < CostOrderCoin)
          throw new Refusal(errcode.ERR_ORDER_THING_NOT_FOUND);
        pay(account, [orderCoins(-CostOrderCoin)]);
      } else handIn(boardOf(account, BOARD_ID.MAIN), GridIDs, order.Duty);
      // Comes after the payment, so a refusal above leaves the order standing. Once it is gone,
      // `openHunt` below finds the place empty and tries to fill it: with places 1, 2 and 3,
      // handing in 2 leaves 1 and 3, and a new task for 2 is sorted in between them.
      hunt.orders.splice(hunt.orders.indexOf(order), 1);
      const { RewardProps, CurrProps } = pay(account, order.Rewards);
      return {
        Orders: openHunt(call).orders,
        MyScore: held(account, POINTS),
        Rewards: RewardProps,
        CurrProps: [...CurrProps, orderCoins(held(account, COINS))],
      };
    },

    [CMD.CMD_GET_ACT_TREASURE_SCORE_REWARD_REQ](call, { ScoreRewardIndex }) {
      const { account } = call;
      // Steps are claimed in order: with `claimed` at [0, 1] index 2 goes on, while 1 and 3 are
      // both refused.
      const { claimed, run } = openHunt(call);
      // the panda leaves none out
      if (ScoreRewardIndex !== claimed.length) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
      const { RewardProps, CurrProps } = pay(
        account,
        claimStep(stepsOf(run), claimed, ScoreRewardIndex, held(account, POINTS)),
      );
      return { rewards: RewardProps, CurrProps };
    },

    [CMD.CMD_ACT_TREASURE_LOTTERY_REQ]: draw,
  },
};
