import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { GridData } from '../GridData.ts';
import { StepType } from '../guide/StepType.ts';
import { endTutorialStep } from '../guide/tutorial.ts';
import { PROD_TYPE } from '../producer/PROD_TYPE.ts';
import { findLowerKind } from '../questions/kinds.ts';
import { findEmptyGrid, findEmptyGridArray, findEmptyGridEx } from '../questions/search.ts';
import { record } from '../steps.ts';
import { THING_POS_TYPE } from '../THING_POS_TYPE.ts';
import { THING_SELECT_TYPE } from '../THING_SELECT_TYPE.ts';
import type { Thing } from '../Thing.ts';
import { getNeedChangeThings, refreshAreaSpeedEffect } from './areaSpeed.ts';
import { onBoardThingsChanged } from './destruction.ts';
import { fly, flyIn } from './flights.ts';
import { putThing } from './placing.ts';
import { splitThing, tryFallThing } from './spreading.ts';

// What the end of a drag does. The dragged thing's own cell holds it no more, but stays reserved until it is known where
// the thing goes.

const LOUDEST = 8;
const cellsOf = (things: readonly Thing[]) => things.map(({ gridIndex }) => gridIndex);

/** The dragged thing goes into the target; `event` tells of it. */
function join(dragged: Thing, target: Thing, change: () => void, event?: EVT.THING_MERGE | EVT.PROD_FILL): void {
  const { boardID, gridIndex } = dragged;
  dragged.final();
  change();
  dragged.mergeEnd();
  target.ctrl?._updateDisp();
  if (event) services.eventMgr.emit(event, [boardID, target.gridIndex]);
  services.eventMgr.emit(EVT.GRID_FRESH_EMPTY, [boardID, gridIndex]);
}

/** The thing that changed becomes the selected one. One that is selected already would be used by that. */
function select({ boardID, gridIndex, selected }: Thing): void {
  if (!selected) services.eventMgr.emit(EVT.THING_SELECTED, [boardID, gridIndex]);
}

export function _doMerge(dragged: Thing, target: Thing): void {
  const { dataManager } = services;
  const { id, attr } = dragged;
  playSound(AudioName.MERGE_LV1 + Math.min(attr.level, LOUDEST) - 1);
  join(dragged, target, () => target.merge(dragged), EVT.THING_MERGE);
  select(target);
  tryFallThing(id, target, attr.fall);
  if (dataManager.getCurGuide()?.stepType === StepType.E_MERGE) endTutorialStep();
}

export function _doFill(dragged: Thing, target: Thing): void {
  join(dragged, target, () => target.fill(dragged), EVT.PROD_FILL);
  select(target);
}

export function _thingChargeContent(tool: Thing, target: Thing): void {
  join(tool, target, () => target.chargeContent(tool));
}

/** Two things of one level less take the target's place. */
export function _splitThing(tool: Thing, target: Thing): void {
  const { eventMgr } = services;
  const { boardID, gridIndex: from } = tool;
  const { gridIndex: to, attr } = target;
  tool.mergeEnd();
  target.mergeEnd();
  const part = findLowerKind(attr)!;
  const free = findEmptyGridArray(boardID, to);
  const cells = free.length ? free : [from, to]; // one of an activity board's cells is missing in the search
  const parts = splitThing(boardID, to, part.id, cells);
  record(boardID, (step) => step.split(from, to, cellsOf(parts)).from(tool).to(target).toOthers(parts));
  for (const thing of parts) thing.fetchSequences();
  for (const cell of [from, to]) if (!cells.includes(cell)) eventMgr.emit(EVT.GRID_FRESH_EMPTY, [boardID, cell]);
}

export function _copyThing(tool: Thing, target: Thing): void {
  const { eventMgr } = services;
  const { boardID, gridIndex: from } = tool;
  target.ctrl?.show('charged');
  tool.mergeEnd();
  const cell = findEmptyGrid(boardID);
  const copies = splitThing(boardID, target.gridIndex, target.id, [cell]);
  record(boardID, (step) => step.copy(from, target.gridIndex, [cell]).from(tool).to(target).toOthers(copies));
  for (const thing of copies) thing.fetchSequences();
  if (cell !== from) eventMgr.emit(EVT.GRID_FRESH_EMPTY, [boardID, from]);
}

/** A clock takes what it still holds off an empty producer's cool-down. */
export function _reduceCDByWatch(tool: Thing, target: Thing): void {
  const { boardID, gridIndex } = tool;
  const needed = target.prod?.state[PROD_TYPE.PASSIVE].cd ?? 0;
  const taken = Math.min(needed, tool.accSecLeft);
  tool.accSecLeft = Math.ceil(tool.accSecLeft - taken);
  target.reduceCD(taken, PROD_TYPE.PASSIVE);
  target.ctrl?.show('clocked');
  if (tool.accSecLeft > 0) _putBack(tool);
  else tool.mergeEnd();
  record(boardID, (step) => step.accSingle(gridIndex, target.gridIndex).from(tool).to(target));
  if (tool.accSecLeft <= 0) services.eventMgr.emit(EVT.GRID_FRESH_EMPTY, [boardID, gridIndex]);
}

/** The dragged thing takes the target's cell; the target moves to the nearest free one, or they trade places. */
export function _expel(dragged: Thing, target: Thing): void {
  const { eventMgr } = services;
  const { boardID, gridIndex: old } = dragged;
  const { gridIndex: cell } = target;
  const free = findEmptyGridEx(boardID, cell, false, false);
  const moved = free === -1 ? old : free;

  eventMgr.emit(EVT.THING_PLACE, [cell, dragged]);
  eventMgr.emit(EVT.THING_PLACE, [moved, target]);
  target.flight = null;
  const relink = () => getNeedChangeThings(boardID, [cell, old, moved]);
  let affected: Thing[];
  if (moved === old && dragged.isSpeedingUp) {
    affected = relink();
    record(boardID, (step) => step.exchange(old, cell, cellsOf(affected)).to(dragged).toOthers(affected));
  } else {
    record(boardID, (step) => {
      if (moved === old) step.exchange(cell, old, []);
      else step.expel(old, cell, [moved]).to(dragged).toOthers([target]);
    });
    affected = relink(); // after the step, since links tell the server of things in their new cells
  }

  fly(target, cell, (arrived) => {
    if (!arrived) return;
    putThing(target);
    target.checkActiviate();
  });
  fly(dragged, null, (arrived) => {
    if (moved !== old) leave(boardID, old);
    if (!arrived) return;
    putThing(dragged);
    select(dragged);
    dragged.checkActiviate();
    refreshAreaSpeedEffect(affected);
  });
}

/** The reservation of a cell ends when the thing that stood there has arrived elsewhere. */
function leave(boardId: Thing['boardID'], cell: number): void {
  services.dataManager.getBoardDataByID(boardId)?.gridsOnBoard[cell]?.release();
  services.eventMgr.emit(EVT.GRID_FRESH_EMPTY, [boardId, cell]);
}

export function _moveTo(dragged: Thing, cell: GridData): void {
  const { eventMgr } = services;
  const { boardID, gridIndex: old } = dragged;
  eventMgr.emit(EVT.THING_PUT_ON_BOARD, [cell.index, dragged]);
  const relink = () => getNeedChangeThings(boardID, [cell.index, old]);
  let affected: Thing[];
  if (dragged.isSpeedingUp) {
    affected = relink();
    record(boardID, (step) => step.areaSpeedMove(old, cell.index, cellsOf(affected)).to(dragged).toOthers(affected));
  } else {
    record(boardID, (step) => step.move(old, cell.index).to(dragged));
    affected = relink();
  }
  dragged.checkActiviate();
  fly(dragged, null, (arrived) => {
    leave(boardID, old);
    if (!arrived) return;
    select(dragged);
    dragged.checkActiviate();
    refreshAreaSpeedEffect(affected);
  });
}

export function _putBack(dragged: Thing): void {
  dragged.grid?.take(dragged);
  fly(dragged, null, (arrived) => {
    if (!arrived) return;
    putThing(dragged);
    select(dragged);
    dragged.checkActiviate();
    refreshAreaSpeedEffect(getNeedChangeThings(dragged.boardID, [dragged.gridIndex]));
  });
}

export function _inBag(dragged: Thing): void {
  const { dataManager, eventMgr } = services;
  const { boardID, gridIndex, grid } = dragged;
  grid?.clear();
  dragged.intoBag();
  dragged.pos_type = THING_POS_TYPE.BAG;
  eventMgr.emit(EVT.THING_SELECTED, [boardID, THING_SELECT_TYPE.MOVE]);
  dragged.gridIndex = -1;
  dragged.selected = false;
  dataManager.thingsInBag.push(dragged);
  dragged.ctrl?.hide();
  eventMgr.emit(EVT.BAG_FX, 1);
  eventMgr.emit(EVT.GRID_FRESH_EMPTY, [boardID, gridIndex]);
  onBoardThingsChanged(boardID);
}

/** A thing from the open bag takes a cell at once and shows there when the bag closes. */
export function _outOfBag(thing: Thing): void {
  const { dataManager, eventMgr, thingManager } = services;
  const cell = findEmptyGrid(thing.boardID);
  const grid = thing.board?.gridsOnBoard[cell];
  if (!grid) return;
  thing.outOfBag(cell);
  eventMgr.emit(EVT.THING_TAKE_FROM_BAG, dataManager.thingsInBag.indexOf(thing));
  grid.take(thing);
  dataManager.movingThing = null;
  thing.pos_type = THING_POS_TYPE.GRID;
  thing.prod?.updateCD();
  thingManager.thingOutBag.push(thing);
}

/** The bag has closed: what was taken out flies onto the board. */
export function playOutBag(thing: Thing): void {
  const { dataManager } = services;
  const from = dataManager.bagCtrl?.worldPosition ?? null;
  flyIn(thing, from, (arrived) => {
    if (!arrived) return;
    putThing(thing);
    select(thing);
    thing.findLinkedOrders();
    getNeedChangeThings(thing.boardID, [thing.gridIndex]);
    thing.checkActiviate();
  });
}
