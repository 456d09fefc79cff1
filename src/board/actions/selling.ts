/*
 * Sells a thing for gold and buys the last sold one back. Both change the board at once and send
 * their request without waiting; a refusal or a missing reply reloads the board. The sold thing is
 * kept in thingManager.tempThing, which the next sale overwrites and a buy-back clears. The order
 * matters: a sale is described while the thing still stands on its cell, but the effects on its
 * neighbours are gathered after the cell has changed.
 */
import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { type BOARD_ID, PropertyType } from '../../net/schema/enums.ts';
import type { BuyBackReq, SellItemReq } from '../../net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../net/schema/messages.ts';
import { boardFor } from '../BoardData.ts';
import { findEmptyGrid } from '../questions/search.ts';
import { reloadBoard } from '../request.ts';
import { recordStatus } from '../steps.ts';
import { THING_POS_TYPE } from '../THING_POS_TYPE.ts';
import type { Thing } from '../Thing.ts';
import { getNeedChangeThings } from './areaSpeed.ts';
import { _createThingUI } from './creation.ts';
import { onBoardThingsChanged, takeOff } from './destruction.ts';
import { resumeTimer } from './timers.ts';

const logger = () => new Logger('ThingManager');

const priceOf = ({ attr }: Thing) => [{ Type: PropertyType.Gold, Num: attr.price }];

/** What the server must know of the things that lose or gain an area-speed item. */
function othersAround(boardId: BOARD_ID, cell: number) {
  // Both fields come from this one list, so they speak of the same things.
  const affected = getNeedChangeThings(boardId, [cell]);
  const OtherGridResult = services.syncManager.getStepBody().getOtherGridResult(affected);
  return { OtherGrid: affected.map(({ gridIndex }) => gridIndex), OtherGridResult };
}

/** The request that sells the thing on a cell. */
export function sendSell(boardId: BOARD_ID, cell: number): DeepPartial<SellItemReq> | undefined {
  // The thing is looked up by its cell, so an empty cell gives no request.
  const thing = boardFor('sendSell', boardId)?.gridsOnBoard[cell]?.thing;
  if (!thing) return undefined;
  const Item = { Id: thing.id, Content_1: 0, CdStart_1: String(thing.cd_start) };
  return { BoardID: boardId, GridID: cell, Item, SellPrice: priceOf(thing) };
}
/** The request that buys a sold thing back onto a cell. */
export function sendBuyBack(cell: number, thing: Thing): DeepPartial<BuyBackReq> {
  return { BoardID: thing.boardID, GridID: cell, Item: { Id: thing.id }, BuyBackPrice: priceOf(thing) };
}

export function sellThing(thing: Thing): void {
  // Copied before the thing is taken off, since the request and the events below still need its
  // old cell.
  const { boardID, gridIndex, accSince } = thing;
  const sale = sendSell(boardID, gridIndex);
  if (!sale || thing.isUsing) return;
  const { eventMgr, thingManager } = services;
  // Only one sale can be undone; an earlier sold thing is lost to buying back from here on.
  thingManager.tempThing = thing;
  takeOff(thing, ({ ctrl }) => {
    ctrl?.endThing();
    ctrl?.addProperty();
  });
  if (accSince > 0) Object.assign(sale, othersAround(boardID, gridIndex));
  send(boardID, CMD.CMD_SELL_ITEM_REQ, sale);
  eventMgr.emit(EVT.THING_SELECTED, [boardID, -1]);
  eventMgr.emit(EVT.ITEM_DESCRIPTION_REFRESH, [boardID, -1]);
  eventMgr.emit(EVT.GRID_FRESH_EMPTY, [boardID, gridIndex]);
  onBoardThingsChanged(boardID);
}

/** Buys the thing back that was sold last. */
export function recoverThing(thing: Thing | null): void {
  const { eventMgr, storeModule, thingManager } = services;
  // A second call for the same thing ends here, because the first has cleared tempThing.
  if (!thing || thing !== thingManager.tempThing) {
    logger().error('recover sell thing is bad');
    return;
  }
  const { boardID } = thing;
  const board = boardFor('recoverThing', boardID);
  const old = board?.gridsOnBoard[thing.gridIndex];
  if (!old) return;
  const { thing: occupant, giftID } = old;
  const free = occupant || giftID ? findEmptyGrid(boardID) : old.index;
  // Say the old cell is 12. If it is empty, the thing returns to 12; if it is taken and 30 is
  // free, it goes to 30. On a full board it gets 12 and the occupant must go. If a gift blocks 12
  // and nothing is free, the result is -1 and nothing is bought.
  const cell = free === -1 && occupant ? old.index : free;
  if (cell === -1 || !storeModule.checkCanBuy(PropertyType.Gold, thing.attr.price)) return;
  // The occupant has to leave before the cell takes the returning thing.
  if (occupant && cell === old.index) moveToGifts(occupant);
  thingManager.tempThing = null;
  board.gridsOnBoard[cell]!.take(thing);
  thing.pos_type = THING_POS_TYPE.GRID;
  const purchase = sendBuyBack(cell, thing);
  if (thing.accSince > 0) Object.assign(purchase, othersAround(boardID, cell));
  send(boardID, CMD.CMD_BUYBACK_REQ, purchase);

  // its timers went on while it was sold
  thing.prod?.resume();
  thing.prod?.updateCD();
  if (thing.attr.lock && thing.cd_start > 0) resumeTimer(thing, thing.cd_start);
  // Recorded after the timers have caught up, so that the step carries the present state.
  recordStatus(thing);
  _createThingUI(thing, null);
  thing.ctrl?.show('appeared');
  thing.setAreaSpeedCDDown();
  eventMgr.emit(EVT.THING_SELECTED, [boardID, cell]);
  thing.doFillTipsCheck();
}

/** On a full board the thing that took a sold one's place makes room. */
function moveToGifts(thing: Thing): void {
  // The gift is described by the id alone.
  services.dataManager.addGifts([{ Id: thing.id }]);
  thing.mergeEnd();
  services.eventMgr.emit(EVT.GIFT_UPDATE_NO_TWEEN);
}

/** A sale that the server refused is undone with its board. */
async function send(
  boardId: BOARD_ID,
  command: CMD.CMD_SELL_ITEM_REQ | CMD.CMD_BUYBACK_REQ,
  body: DeepPartial<SellItemReq | BuyBackReq>,
): Promise<void> {
  // Without a reply it is unknown whether the server carried the request out, so that counts as a
  // refusal.
  const reply = await services.networkManager.sendAsync(command, body);
  if (!reply || isRefused(reply)) reloadBoard(boardId);
}
