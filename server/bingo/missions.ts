import { BingoTaskType, BOARD_ID } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { BingoGetStatusRsp, NewSubmitOrderReq, UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../src/net/schema/messages.ts';
import type { Account } from '../Account.ts';
import { boardOf } from '../board/boards.ts';
import type { Call } from '../Call.ts';
import { bingoMissions, bingoOrders, bingoTickets, producerLevel } from '../content/activities/bingo.ts';
import { handIn } from '../orders/handIn.ts';
import { Refusal } from '../Refusal.ts';
import { pay } from '../wallet/pay.ts';
import { totalDone } from './deeds.ts';
import { type BingoGame, openGame } from './game.ts';

// Order missions have the first ids, the others those after them.

/** How far a mission of the second kind is: the stages that were paid, and what the next one asks for. */
function standing(account: Account, game: BingoGame, i: number) {
  const { stages, type } = bingoMissions[i]!;
  // the day on which it begins counts as well
  const today = type === BingoTaskType.BingoTaskDailySign ? 1 : 0;
  const progress = totalDone(account, type, game.isNewbie) - game.before[i]! + today;
  const paid = game.paid[i]!;
  const [target, tickets] = stages[paid] ?? stages.at(-1)!;
  return { progress, target, tickets, isDone: paid === stages.length };
}

export function missionStatus(account: Account, game: BingoGame): DeepPartial<BingoGetStatusRsp> {
  const ids = [...bingoOrders, ...bingoMissions].map((_, i) => i + 1);
  const states = ids.map((id) => {
    const order = bingoOrders[id - 1];
    if (!order) return standing(account, game, id - 1 - bingoOrders.length);
    return { progress: game.handedIn[id - 1]!, target: order.orders, isDone: game.prizesTaken.includes(id) };
  });
  const byId = <T>(read: (state: (typeof states)[number]) => T) =>
    Object.fromEntries(states.map((state, i) => [ids[i]!, read(state)]));
  const stage = (ProgressLimit: number, reward: Partial<UniProp>) => ({ ProgressLimit, Rewards: [reward] });
  return {
    TaskConfig: [
      ...bingoOrders.map(({ orders, prize }) => ({
        Type: BingoTaskType.BingoTaskTypeOrder,
        TaskStage: [stage(orders, prize)],
      })),
      ...bingoMissions.map(({ type, stages }) => ({
        Type: type,
        TaskStage: stages.map(([target, tickets]) => stage(target, bingoTickets(tickets))),
      })),
    ].map((task, i) => ({ ID: ids[i]!, Name: `bingo.mission.${ids[i]}`, ...task })),
    TaskOrders: game.orders,
    MergeTask: { MergeLevel: producerLevel(game.isNewbie) },
    TaskProgress: byId(({ progress }) => progress),
    TaskTotalProgress: byId(({ target }) => target),
    TaskAlreadyGotReward: byId(({ isDone }) => isDone),
  };
}

/** Pays the stage that was reached, or the prize after the last order. */
export function claimMission(call: Call, id: number) {
  const { account } = call;
  const game = openGame(call);
  const order = bingoOrders[id - 1];
  const place = id - 1 - bingoOrders.length;
  if (!order && !bingoMissions[place]) throw new Refusal(errcode.ERR_BAD_REQUEST);
  if (order) {
    if (game.prizesTaken.includes(id)) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
    if (game.handedIn[id - 1]! < order.orders) throw new Refusal(errcode.ERR_PASS_LEVEL_UNCOMPLETE);
    game.prizesTaken.push(id);
    return pay(account, [order.prize]);
  }
  const { progress, target, tickets, isDone } = standing(account, game, place);
  if (isDone) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
  if (progress < target) throw new Refusal(errcode.ERR_PASS_LEVEL_UNCOMPLETE);
  game.paid[place]!++;
  return pay(account, [bingoTickets(tickets)]);
}

export function submitBingoOrder(call: Call, { ChainID, OrderID, GridIDs }: NewSubmitOrderReq) {
  const { account } = call;
  const game = openGame(call);
  const order = game.orders.find(({ OrderChianId, OrderId }) => OrderChianId === ChainID && OrderId === OrderID);
  const { orders: wanted = 0 } = bingoOrders[ChainID - 1] ?? {};
  if (!order || game.handedIn[ChainID - 1]! >= wanted) throw new Refusal(errcode.ERR_NO_SUCH_ORDER_TO_COMPLETE);
  handIn(boardOf(account, BOARD_ID.MAIN), GridIDs, order.Duty);
  // the last one stays to be seen
  if (++game.handedIn[ChainID - 1]! < wanted) game.orders.splice(game.orders.indexOf(order), 1);
  const { RewardProps, CurrProps } = pay(account, order.Rewards);
  return { RewardProps, Rewards: RewardProps, CurrProps };
}
