import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType, SyncType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Grid, NewStep, thing } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { tellPoints } from '../bottle/points.ts';
import type { Rules } from '../Call.ts';
import { findRow } from '../content/findRow.ts';
import { takeDrop } from '../jigsaw/picture.ts';
import { Refusal } from '../Refusal.ts';
import { change, spentPower, totalProps } from '../wallet/wallet.ts';
import type { Board } from './BoardState.ts';
import { boardOf, cellOf, filledCellOf, freeCellOf } from './boards.ts';
import { clear, emptyCell, isEmpty, put } from './cells.ts';
import { discover } from './manual.ts';
import { type Side, takeProduct } from './queues.ts';
import { stepLine } from './stepLine.ts';

/**
 * What one step changes. Fields that a kind of step doesn't set arrive as 0, so each reads only its own. All that can
 * be wrong with a step shows before the first change, or a refused step would lose things.
 */
type Effect = (board: Board, step: NewStep, account: Account) => void;

/** A thing as the client says that it stands now. */
function resultOf(item: thing | undefined): thing {
  if (!item || !findRow('Thing', item.Id)) throw new Refusal(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
  return item;
}

/** The cells where further things land; those that the step empties count as free. */
const landingCells = (board: Board, cells: number[], emptied: number[]) =>
  cells.map((cell) => (emptied.includes(cell) ? cellOf(board, cell) : freeCellOf(board, cell)));

function move(from: Grid, to: Grid) {
  to.Item = from.Item;
  to.ProduceContent = from.ProduceContent;
  clear(from);
}

const moveThing: Effect = (board, { FromGrid, ToGrid }) =>
  move(filledCellOf(board, FromGrid), freeCellOf(board, ToGrid));

const removeThing: Effect = (board, { FromGrid }) => clear(filledCellOf(board, FromGrid));

/** The thing changed in its place. One that has left meanwhile doesn't matter any more. */
const updateThing: Effect = (board, { FromGrid, FromGridResult, ToGridResult }) => {
  const cell = cellOf(board, FromGrid);
  const result = resultOf(ToGridResult?.Id ? ToGridResult : FromGridResult);
  if (result.UniqueID === cell.Item?.UniqueID) put(cell, result);
};

const produce =
  (side: Side): Effect =>
  (board, { FromGrid, ToGrid, FromGridResult, ToGridResult, IsInfPower }, account) => {
    const target = freeCellOf(board, ToGrid);
    const product = resultOf(ToGridResult);
    // -1 stands for a thing that comes from no cell
    if (FromGrid !== -1) {
      const producer = filledCellOf(board, FromGrid);
      const { Id } = producer.Item!;
      const category = findRow('Thing', Id)!.Category!;
      const left = resultOf(FromGridResult);
      if (side === 'passive' && findRow('Generalprod', Id)?.Power && !IsInfPower) {
        change(account, PropertyType.Power, -1);
      }
      const scripted = account.scripted[category];
      if (scripted) scripted.shift();
      else takeProduct(producer, side);
      if (!scripted?.length) delete account.scripted[category];
      put(producer, left);
    }
    put(target, product);
  };

const drop: Effect = (board, { ToGrid, ToGridResult }) => {
  if (ToGridResult?.Id) put(freeCellOf(board, ToGrid), resultOf(ToGridResult));
};

/** One thing goes into another, which stays as `pick` says. */
const join =
  (pick: (step: NewStep) => thing | undefined): Effect =>
  (board, step) => {
    const from = filledCellOf(board, step.FromGrid);
    const to = filledCellOf(board, step.ToGrid);
    const result = resultOf(pick(step));
    clear(from);
    put(to, result);
  };

const effects: Partial<Record<SyncType, Effect>> = {
  [SyncType.SyncMove]: moveThing,
  [SyncType.SyncAccAroundMove]: moveThing,

  [SyncType.SyncExChange](board, { FromGrid, ToGrid }) {
    const from = filledCellOf(board, FromGrid);
    const to = filledCellOf(board, ToGrid);
    const held = emptyCell();
    move(to, held);
    move(from, to);
    move(held, from);
  },

  [SyncType.SyncExtrusion](board, { FromGrid, ToGrid, OtherGrid }) {
    const from = filledCellOf(board, FromGrid);
    const to = filledCellOf(board, ToGrid);
    const [target = from] = landingCells(board, OtherGrid.slice(0, 1), [FromGrid]);
    const held = emptyCell();
    move(from, held);
    move(to, target);
    move(held, to);
  },

  [SyncType.SyncMerge](board, step, account) {
    join(({ ToGridResult }) => ToGridResult)(board, step, account);
    cellOf(board, step.ToGrid).ProduceContent = undefined;
    const { Level, Produce } = findRow('Thing', step.ToGridResult!.Id)!;
    if (Produce) account.producersMerged[Level!] = (account.producersMerged[Level!] ?? 0) + 1;
  },
  [SyncType.SyncFill]: join(({ OtherGridResult }) => OtherGridResult[0]),
  [SyncType.SyncAddCapacity]: join(({ ToGridResult }) => ToGridResult),

  [SyncType.SyncSplit](board, { FromGrid, ToGrid, OtherGrid, OtherGridResult }) {
    const from = filledCellOf(board, FromGrid);
    const to = filledCellOf(board, ToGrid);
    const cells = landingCells(board, OtherGrid, [FromGrid, ToGrid]);
    const results = cells.map((_, i) => resultOf(OtherGridResult[i]));
    clear(from);
    clear(to);
    for (const [i, cell] of cells.entries()) put(cell, results[i]!);
  },

  [SyncType.SyncCopyThing](board, { FromGrid, OtherGrid, OtherGridResult }) {
    const from = filledCellOf(board, FromGrid);
    const [target] = landingCells(board, OtherGrid.slice(0, 1), [FromGrid]);
    const copy = resultOf(OtherGridResult[0]);
    clear(from);
    put(target ?? from, copy);
  },

  [SyncType.SyncAccSingle](board, { FromGrid, ToGrid, FromGridResult, ToGridResult }) {
    const from = filledCellOf(board, FromGrid);
    const tool = resultOf(FromGridResult);
    put(filledCellOf(board, ToGrid), resultOf(ToGridResult));
    if (tool.AccSecLeft > 0) put(from, tool);
    else clear(from);
  },

  [SyncType.SyncPassiveProduce]: produce('passive'),
  [SyncType.SyncActiveProduce]: produce('active'),
  [SyncType.SyncDrop]: drop,
  [SyncType.SyncJigsawDrop](board, step, account) {
    const cell = step.ToGridResult?.Id ? freeCellOf(board, step.ToGrid) : null;
    if (!takeDrop(account, step.ToGridResult?.Id ?? 0)) throw new Refusal(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
    if (cell) put(cell, resultOf(step.ToGridResult));
  },

  [SyncType.SyncUpdate]: updateThing,
  [SyncType.SyncSatus]: updateThing,
  [SyncType.SyncRemoveRunOut]: removeThing,
  [SyncType.SyncRemoveItem]: removeThing,
  [SyncType.SyncAccAroundEnd]: removeThing,

  [SyncType.SyncAccAroundStart]: (board, { FromGrid, FromGridResult }) =>
    put(filledCellOf(board, FromGrid), resultOf(FromGridResult)),

  [SyncType.SyncBagIn](board, { FromGrid, OtherGridResult }, { bag }) {
    const from = filledCellOf(board, FromGrid);
    // a timer stands still in the bag, which only the snapshot knows
    const stored = resultOf(OtherGridResult[0]);
    const slot = bag.find(isEmpty);
    if (!slot) throw new Refusal(errcode.ERR_BAG_IS_FULL);
    move(from, slot);
    put(slot, stored);
  },

  [SyncType.SyncBagOut](board, { ToGrid, OtherGrid, ToGridResult }, { bag }) {
    const slot = bag[OtherGrid[0] ?? -1];
    if (!slot || isEmpty(slot)) throw new Refusal(errcode.ERR_GRID_IS_EMPTY);
    const to = freeCellOf(board, ToGrid);
    const taken = resultOf(ToGridResult);
    move(slot, to);
    put(to, taken);
    // the bag has no gaps
    bag.splice(bag.indexOf(slot), 1);
    bag.push(slot);
  },

  [SyncType.SyncUpdateFill](board, { FromGrid, FromGridResult }) {
    const cell = filledCellOf(board, FromGrid);
    put(cell, resultOf(FromGridResult));
    const bundle = cell.ProduceContent?.FillBundles.shift();
    if (bundle) cell.Item!.NeedFill = bundle.Things;
  },
};

/** What the developer console does beside that: it puts new things into empty cells, and empties empty ones. */
const consoleEffects: typeof effects = {
  [SyncType.SyncUpdate](board, step, account) {
    const cell = cellOf(board, step.FromGrid);
    // news of a thing that has left tell what it was before
    if (isEmpty(cell) && !step.FromGridResult?.Id) put(cell, resultOf(step.ToGridResult));
    else updateThing(board, step, account);
  },
  [SyncType.SyncRemoveRunOut]: (board, { FromGrid }) => clear(cellOf(board, FromGrid)),
};

/** Speed-up marks of the things around: they stay where they are. */
export function markNeighbours(board: Board, results: thing[]) {
  for (const result of results) {
    const cell = result.UniqueID && board.cells.find(({ Item }) => Item?.Id && Item.UniqueID === result.UniqueID);
    if (cell) put(cell, resultOf(result));
  }
}

export const stepRules: Rules = {
  [CMD.CMD_NEW_SYNC_GRID_REQ](call, { BoardID, Steps }) {
    const { account, development, logStep, push } = call;
    const powerSpent = spentPower(account);
    const refuse = (code: errcode) => new Refusal(code, { BoardID, Nonce: account.nonce }, true);
    let lastTap = 0;
    for (const step of Steps) {
      const { Nonce, SyncType: kind } = step;
      if (kind === SyncType.SyncPassiveProduce) lastTap = Nonce;
      if (Nonce <= account.nonce) continue;
      if (kind === SyncType.SyncContinue) {
        account.stepsPaused = false;
        account.nonce = Nonce;
        continue;
      }
      if (account.stepsPaused) throw refuse(errcode.ERR_SYNC_PAUSED);
      if (Nonce > account.nonce + 1) throw refuse(errcode.ERR_UNEXPECTED_SYNC_STEP_NONCE);

      const effect = (development && consoleEffects[kind as SyncType]) || effects[kind as SyncType];
      try {
        if (!effect) throw new Refusal(errcode.ERR_SYNC_TYPE_INVALID);
        const board = boardOf(account, BoardID);
        const before = board.cells[step.FromGrid]?.Item;
        effect(board, step, account);
        logStep(stepLine(account.uid, step, before, board.cells[step.ToGrid]?.Item));
        markNeighbours(board, step.OtherGridResult);
      } catch (error) {
        account.stepsPaused = true;
        throw error instanceof Refusal ? refuse(error.code) : error;
      }
      account.nonce = Nonce;
      discover(account, push);
    }
    if (spentPower(account) > powerSpent) tellPoints(call);
    return { BoardID, Nonce: lastTap || Steps.at(-1)?.Nonce, CurrProps: totalProps(account) };
  },
};
