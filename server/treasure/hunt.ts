import { DRESS_SUIT_GET_WAY } from '../../src/net/schema/configEnums.ts';
import { BOARD_ID, UniPropActType, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { type Run, weekNumber } from '../activities/calendar.ts';
import { forget, held } from '../activities/held.ts';
import { crowned, unclaimedRewards } from '../activities/ladder.ts';
import { sendLeftovers } from '../activities/leftovers.ts';
import { type EventOrder, makeOrder } from '../activities/orderMaker.ts';
import { isOver, type Share, shareOf } from '../activities/shares.ts';
import type { Call } from '../Call.ts';
import { firstGifts, points, TAPS_A_COIN, tasks, treasureSteps } from '../content/activities/treasure.ts';
import { suitOfWeek } from '../content/collections/DressSuit.ts';
import { Refusal } from '../Refusal.ts';
import { pay } from '../wallet/pay.ts';

interface HuntOrder extends EventOrder {
  /** order coins that pay for the task instead of the things */
  CostOrderCoin: number;
}
interface TreasureHunt extends Share {
  /** steps of the climb, by their index */
  claimed: number[];
  /** one for each place */
  orders: HuntOrder[];
}
export interface TreasureState {
  treasure: TreasureHunt | null;
}

const OWN = [
  UniPropActType.UniPropActTypeTreasureLottery,
  UniPropActType.UniPropActTypeTreasureOrderCoin,
  UniPropActType.UniPropActTypeTreasureOrderScore,
];

/** The steps of a run, with what one wears on expeditions at the top. */
export const stepsOf = (run: Run | null) =>
  crowned(treasureSteps, suitOfWeek(DRESS_SUIT_GET_WAY.ACT_TREASURE, run ? weekNumber(run) : 0));

function settle(call: Call, hunt: TreasureHunt) {
  const steps = stepsOf(hunt.run);
  // tickets and coins of the hunt are worth nothing without it
  const points = held(call.account, UniPropActType.UniPropActTypeTreasureOrderScore);
  const left = unclaimedRewards(steps, hunt.claimed, points);
  hunt.claimed = [...steps.keys()];
  const rewards = left.filter(({ Type }) => Type !== UniPropType.UniPropTypeAct);
  sendLeftovers(call, 'treasure', rewards);
}

/** The player's hunt in the present run, or in the last one. */
export function huntOf(call: Call): TreasureHunt | null {
  const { account, now } = call;
  if (account.treasure && isOver(account.treasure, now)) settle(call, account.treasure);
  account.treasure = shareOf(call, account.treasure, {
    name: 'treasure',
    begin(run) {
      forget(account, ...OWN);
      pay(account, [...firstGifts]);
      return { run, claimed: [], orders: [] };
    },
  });
  return account.treasure;
}

/** The hunt that goes on now, with a task at each place. */
export function openHunt(call: Call): TreasureHunt {
  const hunt = huntOf(call);
  if (!hunt || isOver(hunt, call.now)) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
  for (const place of tasks.keys()) {
    if (hunt.orders.some(({ OrderChianId }) => OrderChianId === place + 1)) continue;
    const task = newTask(call, place, hunt.orders);
    if (task.Duty.length) hunt.orders.push(task); // else the player makes no such things yet
  }
  hunt.orders.sort((a, b) => a.OrderChianId - b.OrderChianId);
  return hunt;
}
function newTask({ account, random }: Call, place: number, others: readonly HuntOrder[]): HuntOrder {
  const { pays, ...wish } = tasks[place]!;
  const except = others.flatMap(({ Duty }) => Duty.map(({ Thing }) => Thing));
  const { OrderId, Duty, taps } = makeOrder(account, random, { board: BOARD_ID.MAIN, except, ...wish });
  return {
    OrderId,
    OrderChianId: place + 1,
    Duty,
    Rewards: [points(2 + Math.round(taps / 2)), ...pays],
    CostOrderCoin: 1 + Math.round(taps / TAPS_A_COIN),
  };
}
