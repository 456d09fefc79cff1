/*
 * Answers the requests that read a board or sell, buy back, open, use and place things on it. A
 * handler that changes something finds the board and cell, compares them with what the request
 * claims and throws a Refusal on a mismatch. Payment comes before the cell, bag or queue is
 * changed, so a player who can't pay loses nothing. Sale and buyback are linked by account.sold,
 * and gifts wait in the board's queue until they are placed.
 */
import { CMD } from '../../src/net/schema/CMD.ts';
import type { ITEM_USAGE } from '../../src/net/schema/configEnums.ts';
import { BOARD_ID, PropertyType, THING_STATUS } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { type Grid, type thing, thing as thingMessage } from '../../src/net/schema/gen/gamesrv.ts';
import type { Rules } from '../Call.ts';
import { content } from '../content/content.ts';
import { findRow } from '../content/findRow.ts';
import { Refusal } from '../Refusal.ts';
import { change, totals } from '../wallet/wallet.ts';
import { boardOf, cellOf, filledCellOf, freeCellOf, openBoardOf } from './boards.ts';
import { clear, emptyCell, isEmpty, put } from './cells.ts';
import { discover } from './manual.ts';
import { fillAllQueues, fillBundles, fillQueues, findCargo, ready } from './products.ts';
import { markNeighbours } from './steps.ts';
import { uses } from './uses.ts';

/** Diamonds for what a player opens or speeds up. */
function openingPrice(item: thing, seconds: number): number {
  const kind = findRow('Thing', item.Id)!;
  // Greyed things and bubbles have a fixed price from their row, so the seconds don't matter for
  // them. Anything else that isn't normal, such as a crated thing, can't be opened for diamonds.
  if (item.Status === THING_STATUS.LOCKED_1) return kind.ActivePrice!;
  if (item.Status === THING_STATUS.BUBBLE) return kind.BallPrice!;
  if (item.Status !== THING_STATUS.NORMAL) throw new Refusal(errcode.ERR_GRID_THING_STATUS_INVALID);
  // The rate is the number of seconds that one diamond covers. A row in Unlock goes first, then
  // the passive and then the active cargo of a producer.
  const rate =
    findRow('Unlock', item.Id)?.Rate ??
    findCargo(item.Id, 'passive')?.RecoverRate ??
    findCargo(item.Id, 'active')?.RecoverRate;
  // Also catches a rate of 0, which would otherwise divide by zero below.
  if (!rate) throw new Refusal(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
  // A part of a step costs a whole diamond: at a rate of 60, 61 seconds give 1.02 and so 2
  // diamonds. Zero or negative seconds cost nothing.
  return Math.ceil(Math.max(0, seconds) / rate);
}

/**
 * True for greyed and crated things. A bubble doesn't count as locked, and neither does a cell
 * without an Item.
 */
const isLocked = (item: thing | undefined) =>
  item?.Status === THING_STATUS.LOCKED_1 || item?.Status === THING_STATUS.LOCKED_2;

export const thingRules: Rules = {
  [CMD.CMD_GET_CURRENT_GRID_REQ]({ account }) {
    account.jigsawCleared = false;
    return { grid: boardOf(account, BOARD_ID.MAIN).cells, Bag: account.bag };
  },

  [CMD.CMD_GET_NEXT_PRODUCE_SEQUENCE_REQ]({ account, random }, { BoardID, Producer }) {
    // Without a Producer the search is for cell -1; the assertions after it rely on filledCellOf
    // to refuse that.
    const cell = filledCellOf(boardOf(account, BoardID), Producer?.GridID ?? -1);
    if (cell.Item!.Id !== Producer!.ThingID) throw new Refusal(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
    return { Producers: [fillQueues(cell, Producer!.Active ? 'active' : 'passive', random)] };
  },

  [CMD.CMD_GET_NEXT_FILL_SEQUENCE_REQ]({ account, random }, { BoardID, GridID, ThingID }) {
    const cell = filledCellOf(boardOf(account, BoardID), GridID);
    if (cell.Item!.Id !== ThingID) throw new Refusal(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
    return { FillBundles: fillBundles(cell, random) };
  },

  [CMD.CMD_SELL_ITEM_REQ]({ account }, { BoardID, GridID, Item, OtherGridResult }) {
    const board = openBoardOf(account, BoardID);
    const cell = filledCellOf(board, GridID);
    if (cell.Item!.Id !== Item?.Id) throw new Refusal(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
    if (cell.Item!.Status !== THING_STATUS.NORMAL) throw new Refusal(errcode.ERR_GRID_THING_STATUS_INVALID);
    change(account, PropertyType.Gold, findRow('Thing', Item.Id)!.Price!);
    // Copied before clear empties the cell, so the thing keeps its contents and UniqueID for a
    // buyback. There is one slot, and a later sale overwrites it.
    account.sold = { ...cell };
    clear(cell);
    markNeighbours(board, OtherGridResult);
    return { CurProperty: totals(account) };
  },

  [CMD.CMD_BUYBACK_REQ]({ account }, { BoardID, GridID, Item, OtherGridResult }) {
    const { sold } = account;
    if (!sold || sold.Item!.Id !== Item?.Id) throw new Refusal(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
    const board = openBoardOf(account, BoardID);
    const cell = cellOf(board, GridID);
    // A locked thing must not be pushed off into the gifts, where it would lose its lock, since
    // gifts hold only ids.
    if (isLocked(cell.Item)) throw new Refusal(errcode.ERR_GRID_NOT_EMPTY);
    // The debit throws when gold is short, so it stands before the first change to board or gifts.
    change(account, PropertyType.Gold, -findRow('Thing', Item.Id)!.Price!);
    // on a full board the thing that took its place makes room
    if (!isEmpty(cell)) boardOf(account, BOARD_ID.MAIN).gifts.push(cell.Item!.Id);
    board.cells[GridID] = sold;
    // Forgetting the sale makes it possible to undo it just once; a repeated request ends at the
    // first check.
    account.sold = null;
    markNeighbours(board, OtherGridResult);
    return { CurProperty: totals(account) };
  },

  // The requested result must be a known kind and either the same as in the cell, for a thing that
  // is freed or refilled, or what its Unlock row turns it into. A result without a UniqueID, or
  // with 0, takes over the one in the cell.
  [CMD.CMD_UNLOCK_SILK_BAG_REQ]({ account, push }, { BoardID, GridID, GridResult, Seconds, IsFree }) {
    const cell = filledCellOf(openBoardOf(account, BoardID), GridID);
    const result = GridResult && findRow('Thing', GridResult.Id) ? GridResult : null;
    const becomes = findRow('Unlock', cell.Item!.Id)?.Turnto;
    if (!result || (result.Id !== cell.Item!.Id && result.Id !== becomes))
      throw new Refusal(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
    // Worked out for a free restore too, so that one is refused as well when the thing is crated
    // or has no rate.
    const price = openingPrice(cell.Item!, Seconds);
    if (!IsFree) change(account, PropertyType.Diamond, -price);
    else if (account.freeRestores > 0) account.freeRestores--;
    else throw new Refusal(errcode.ERR_ACC_THING_FAILED);
    // what a silk bag becomes is made from its kind alone
    put(cell, { ...result, UniqueID: result.UniqueID || cell.Item!.UniqueID });
    // discover is given the account and not the thing, so it has to come after put.
    discover(account, push);
    return { CurProperty: totals(account) };
  },

  [CMD.CMD_PRD_FREE_RESTORE_STATUS_REQ]: ({ account }) => ({
    LeftTimes: account.freeRestores,
    Config: { StarLimit: 200, DiamondLimit: 99 },
  }),

  [CMD.CMD_USE_GRID_THINGS_REQ](call, { BoardID, GridID }) {
    const board = openBoardOf(call.account, BoardID);
    const cell = filledCellOf(board, GridID);
    // Only the first usage of a kind counts. A kind without an Item row gives an empty list and
    // ends as one that can't be used.
    const [usage] = findRow('Item', cell.Item!.Id)?.Usage ?? [];
    if (!usage || cell.Item!.Status !== THING_STATUS.NORMAL) throw new Refusal(errcode.ERR_THING_CANNOT_USE);
    const use = uses[usage.Effects as ITEM_USAGE];
    if (!use) throw new Refusal(errcode.ERR_THING_EFFECT_INVALID);
    // The effect runs before the cell is cleared, so a use that throws leaves the thing on the
    // board. The totals are taken last and include what it brought.
    const news = use(call, board, usage.Param!);
    clear(cell);
    return { ...news, BoardID, CurProperty: totals(call.account) };
  },

  [CMD.CMD_EXTEND_BAG_REQ]({ account }, { Cost }) {
    const prices = content.Bagexpand[account.bagExtensionsBought];
    const [paid] = Cost;
    // Picks the price in the currency that the player offers. A currency other than gold or
    // diamonds, an empty Cost or a row past the last extension gives undefined and is refused. The
    // offer must equal the price exactly; paying more fails too.
    const price = { [PropertyType.Gold]: prices?.Gold, [PropertyType.Diamond]: prices?.Diamond }[paid?.Type ?? 0];
    if (!price || paid!.Num !== price) throw new Refusal(errcode.ERR_UPDATE_FAILED);
    change(account, paid!.Type, -price);
    account.bag.push(emptyCell());
    // This count selects the next price row. Cells gained by using a thing don't raise it, so they
    // don't change the price.
    account.bagExtensionsBought++;
    return {
      ResultBagLen: account.bag.length,
      BuyExtendBagNum: account.bagExtensionsBought,
      CurProperty: totals(account),
    };
  },

  [CMD.CMD_GET_CACHED_THINGS_REQ]: ({ account }) => ({ Things: boardOf(account, BOARD_ID.MAIN).gifts }),

  [CMD.CMD_USE_CACHED_THING_TO_GRID_REQ]({ account, push }, { BoardID, GridId, Thing }) {
    const board = openBoardOf(account, BoardID);
    const waiting = board.gifts.indexOf(Thing?.Id ?? 0);
    if (waiting < 0) throw new Refusal(errcode.ERR_NOT_FOUND_IN_CACHED_THINGS);
    const cell: Grid = freeCellOf(board, GridId);
    // Removed only once freeCellOf has accepted the cell, or a refused request would lose the
    // gift. When the same id waits twice, one of them stays.
    board.gifts.splice(waiting, 1);
    put(cell, thingMessage.fromPartial(Thing!));
    ready(cell);
    discover(account, push);
    return {};
  },

  [CMD.CMD_GET_BOARD_REQ]({ account, random }, { BoardID }) {
    const { cells, gifts, infinitePowerUntil } = boardOf(account, BoardID);
    // Fills the queues in the cells themselves, so it must run before the reply is built from
    // them.
    fillAllQueues(cells, random);
    return { Boards: [{ BoardID, Grids: cells, CachedThings: gifts, InfPowerUnix: infinitePowerUntil }] };
  },
};
