import { BOARD_ID, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { NewSubmitOrderReq } from '../../src/net/schema/gen/gamesrv.ts';
import { makeOrder } from '../activities/orderMaker.ts';
import { isOver } from '../activities/shares.ts';
import { boardOf } from '../board/boards.ts';
import type { Call } from '../Call.ts';
import { makeupTerms } from '../content/activities/makeup.ts';
import { currency } from '../content/rewards.ts';
import { handIn } from '../orders/handIn.ts';
import { Refusal } from '../Refusal.ts';
import { pay } from '../wallet/pay.ts';
import { addMakeupPoints, type MakeupSeason, makeupSeasonOf, scoreProp } from './season.ts';

/** guests who wait side by side */
const PLACES = 3;
/** taps that an order takes at least and at most, by place */
const TAPS = [
  [4, 10],
  [8, 24],
  [16, 48],
] as const;
const kinds = [1, 1, 2];

/** A guest at each place; who is served goes, and another one comes. */
function fill({ account, random }: Call, season: MakeupSeason) {
  for (let place = 1; place <= PLACES; place++) {
    if (season.orders.some(({ OrderChianId }) => OrderChianId === place)) continue;
    const wish = { board: BOARD_ID.MAKEUP, taps: TAPS[place - 1]!, kinds: kinds[place - 1]! };
    const { OrderId, Duty, taps } = makeOrder(account, random, wish);
    const points = { ...scoreProp(season), Num: Math.max(1, Math.round(taps / 2)) };
    const gold = currency(PropertyType.Gold, 2 + Math.round(taps / 8));
    if (Duty.length) season.orders.push({ OrderId, OrderChianId: place, Rewards: [points, gold], Duty });
  }
}

function openSeason(call: Call): MakeupSeason {
  const season = makeupSeasonOf(call);
  if (!season || isOver(season, call.now)) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
  fill(call, season);
  return season;
}

export const makeupOrders = (call: Call) => ({ Orders: openSeason(call).orders });

export function submitMakeupOrder(call: Call, { ChainID, OrderID, GridIDs }: NewSubmitOrderReq) {
  const { account, random } = call;
  const season = openSeason(call);
  const order = season.orders.find(({ OrderChianId, OrderId }) => OrderChianId === ChainID && OrderId === OrderID);
  if (!order) throw new Refusal(errcode.ERR_NO_SUCH_ORDER_TO_COMPLETE);
  handIn(boardOf(account, BOARD_ID.MAKEUP), GridIDs, order.Duty);
  season.orders.splice(season.orders.indexOf(order), 1);
  const [points, ...others] = order.Rewards;
  const bonus = makeupTerms.bonus.reduce((sum, share, i) => sum + (season.isPaid[i] ? share : 0), 0);
  addMakeupPoints(season, Math.round(points!.Num! * (1 + bonus / 10_000)), random);
  fill(call, season);
  const { CurrProps } = pay(account, others);
  return { Orders: season.orders, Rewards: others, RewardProps: others, CurrProps: [...CurrProps, scoreProp(season)] };
}
