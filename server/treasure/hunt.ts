import { BOARD_ID, UniPropActType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { forget } from '../activities/held.ts';
import { type EventOrder, makeOrder } from '../activities/orderMaker.ts';
import { isOver, type Share, shareOf } from '../activities/shares.ts';
import type { Call } from '../Call.ts';
import { firstGifts, points, TAPS_A_COIN, tasks } from '../content/activities/treasure.ts';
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

/** The player's hunt in the present run, or in the last one. */
export function huntOf(call: Call): TreasureHunt | null {
  const { account } = call;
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
