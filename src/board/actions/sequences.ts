import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { platform } from '../../engine/platform.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { Grid, ProduceContent } from '../../net/schema/gen/gamesrv.ts';
import { toast } from '../../ui/tips/toast.ts';
import { PROD_TYPE, PROD_TYPES, type ProdType } from '../producer/PROD_TYPE.ts';
import type { ProducerState } from '../producer/ProducerState.ts';
import { record } from '../steps.ts';
import type { Thing } from '../Thing.ts';

// The server draws what producers bring and what they need, and hands it out in lists.

/** Whether each list of products is logged. */
export const THING_LOG_OPEN = true;

const logger = () => new Logger('Sequences');

/**
 * Has a question that found no answer put anew over the next line, or over this one if it came since: some things bring
 * others without being tapped. The same question can't go again, as it names a cell, and the thing may have moved.
 */
function askAnew(thing: Thing, askedAt: number, ask: () => unknown): void {
  const { eventMgr, networkManager } = services;
  if (!thing.isOnBoard) return;
  if (networkManager.openSince > askedAt) TCContext.callLater(ask, thing);
  else eventMgr.on(EVT.CS_LOGIN_SUCCESS, ask, thing, true);
}

/** Gets the next products of one production type. A second request before the answer would bring old ones again. */
export function fetchProducts(thing: Thing, type: ProdType): Promise<void> {
  const state = thing.prod?.state[type];
  if (!state) return Promise.resolve();
  state.fetching ??= ask(thing, type, state).finally(() => {
    state.fetching = null;
  });
  return state.fetching;
}

async function ask(thing: Thing, type: ProdType, state: ProducerState): Promise<void> {
  const before = state.curProduceThings.length;
  const askedAt = platform.uptime();
  const { boardID, gridIndex, id, uniqueID } = thing;
  const reply = await services.networkManager.sendAsync(CMD.CMD_GET_NEXT_PRODUCE_SEQUENCE_REQ, {
    BoardID: boardID,
    Producer: { GridID: gridIndex, ThingID: id, UniqueID: uniqueID, Active: type === PROD_TYPE.ACTIVE },
  });
  if (!reply) {
    toast('common.bad_network_and_retry_msg');
    askAnew(thing, askedAt, thing.tryInitProduceSequence);
    return;
  }
  const products = reply.Producers[0];
  if (isRefused(reply) || !products) {
    logger().error('no products for thing:', id, 'grid:', gridIndex);
    return;
  }
  if (THING_LOG_OPEN) logger().debug('products for thing:', id, 'grid:', gridIndex, products);
  const now = state.curProduceThings.length;
  if (before === 0 || now === before) {
    state.curProduceThings = products.Current;
    state.nextProduceThings = products.Next;
  } else if (now === 0) state.curProduceThings = products.Next;
  else state.nextProduceThings = products.Next;
  if (type === PROD_TYPE.ACTIVE) thing.checkActiviate();
}

export async function tryInitProduceSequence(thing: Thing): Promise<void> {
  for (const type of PROD_TYPES)
    if (thing.prod?.isValid(type) && !thing.prod.state[type].nextProduceThings.length) await fetchProducts(thing, type);
}

export function initProduceIDsByCS({ prod }: Thing, queues: ProduceContent | undefined): void {
  if (!prod || !queues) return;
  const [passive, active] = prod.state;
  passive.curProduceThings = queues.Passive;
  passive.nextProduceThings = queues.NextPassive;
  active.curProduceThings = queues.Active;
  active.nextProduceThings = queues.NextActive;
}

/** Makes sure that a fillable producer knows what it needs. */
export async function tryInitFillSequence(thing: Thing): Promise<void> {
  const { fillChanger, boardID, gridIndex } = thing;
  if (!thing.attr.canFill || !fillChanger) return;
  if (!fillChanger.curFillSequence.length) {
    const askedAt = platform.uptime();
    const [isSuccess, reply] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_GET_NEXT_FILL_SEQUENCE_REQ,
      requestBody: { BoardID: boardID, GridID: gridIndex, ThingID: thing.id },
      retryTimes: 3, // nothing else would ask again before the board is loaded anew
    });
    if (isSuccess) fillChanger.curFillSequence = reply.FillBundles;
    else {
      logger().error('GetNextFillSequenceReq fail. rsp:', reply);
      askAnew(thing, askedAt, thing.tryInitFillSequence);
    }
  }
  if (!fillChanger.curFillSequence.length || fillChanger.curNeedFill.length || !thing.isOnBoard) return;
  fillChanger.curNeedFill = fillChanger.curFillSequence.shift()!.Things;
  record(boardID, (step) => step.updateFillSequence(thing.gridIndex).from(thing));
}

export function initFillSequenceByCS(thing: Thing, { Item, ProduceContent }: Grid): void {
  if (!thing.attr.canFill || !thing.fillChanger) return;
  thing.fillChanger.curFilled = Item?.Filled ?? [];
  thing.fillChanger.curNeedFill = Item?.NeedFill ?? [];
  if (ProduceContent) thing.fillChanger.curFillSequence = ProduceContent.FillBundles;
  tryInitFillSequence(thing);
}
