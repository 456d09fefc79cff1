import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { THING_STATUS } from '../../net/schema/configEnums.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import { boardFor } from '../BoardData.ts';
import { findEmptyGridEx } from '../questions/search.ts';
import { record } from '../steps.ts';
import { THING_POS_TYPE } from '../THING_POS_TYPE.ts';
import type { Thing } from '../Thing.ts';
import { getNeedChangeThings } from './areaSpeed.ts';
import { _createThingUI, createThing } from './creation.ts';
import { fly } from './flights.ts';
import { putThing } from './placing.ts';

// Further things that come onto a board from one that stands there.

const logger = () => new Logger('ThingManager');

/** Places what a producer brings: on the asked cell if it is free, else near the producer. */
export function produceThing(
  source: Thing,
  kindId: number,
  status: THING_STATUS,
  onlyNear: boolean,
  requestedIndex: number,
  active: boolean,
): boolean {
  const { boardID, id, gridIndex } = source;
  const what = [' src.id:', id, ' src.gridID:', gridIndex, ' dst:', kindId, ' st:', status];
  logger().info('produceThing:', ...what, ' onlyNear:', onlyNear, ' dstIndex:', requestedIndex, ' act:', active);
  const board = boardFor('produceThing', boardID);
  if (!board) return false;
  const isAskedFree = requestedIndex !== -1 && board.gridsOnBoard[requestedIndex]?.isFree;
  const target = isAskedFree ? requestedIndex : findEmptyGridEx(boardID, gridIndex, onlyNear);
  const thing = target === -1 ? null : createThing(boardID, kindId, target, THING_POS_TYPE.GRID, status);
  if (!thing) return false;
  _createThingUI(thing, gridIndex);
  thing.beginProducing();
  record(boardID, (step) => step.produce(gridIndex, target, active, board.isInfinitePower).from(source).to(thing));
  thing.fetchSequences();
  thing.doFillTipsCheck();
  return true;
}

/** After a merge one more thing may drop: a jigsaw piece, or what the merged kind's row has. */
export function tryFallThing(sourceKindId: number, merged: Thing, canFall: boolean): void {
  const { dataManager, gameManager, moduleManager, thingManager } = services;
  const { boardID, gridIndex } = merged;
  if (findEmptyGridEx(boardID, gridIndex) === -1) return;

  const piece = gameManager?.jigsawModule.tryDropThing();
  if (piece?.isSuccess) {
    if (piece.thingId > 0) {
      fallThing(merged, piece.thingId, piece.status, true);
      return;
    }
    record(boardID, (step) => step.jigsawDrop(0, 0));
  }

  const [chance, entries] = dataManager.fallTable.get(sourceKindId) ?? [0, []];
  if (!canFall || thingManager.random() * 100 >= chance * moduleManager.mergeFallModule.percent) return;
  const drawn = thingManager.random();
  const entry = entries.find(({ rate }) => drawn < rate);
  if (entry) fallThing(merged, entry.id || merged.id, entry.status, false);
}

export function fallThing(source: Thing, kindId: number, status: THING_STATUS, isJigsaw: boolean): void {
  const { boardID, gridIndex } = source;
  if (!boardFor('fallThing', boardID)) return;
  const target = findEmptyGridEx(boardID, gridIndex);
  const thing = target === -1 ? null : createThing(boardID, kindId, target, THING_POS_TYPE.GRID, status);
  if (!thing) return;
  thing.enProducer(true);
  _createThingUI(thing, gridIndex);
  record(boardID, (step) =>
    (isJigsaw ? step.jigsawDrop(gridIndex, target) : step.fall(gridIndex, target)).from(source).to(thing),
  );
}

/** Makes a thing on each of some cells; they fly there from the source's. The caller tells the server. */
export function splitThing(
  boardId: BOARD_ID,
  sourceIndex: number,
  kindId: number,
  cellIndexes: readonly number[],
  status: THING_STATUS = THING_STATUS.THING_STATUS_NORMAL,
): Thing[] {
  if (!boardFor('splitThing', boardId)) return [];
  const { thingManager } = services;
  const things: Thing[] = [];
  for (const index of cellIndexes) {
    const thing = index === -1 ? null : createThing(boardId, kindId, index, THING_POS_TYPE.GRID, status);
    if (!thing) {
      const what = [' thingID:', kindId, ' gridID:', index, ' sta:', status];
      logger().error('splitThing fail. srcGridID: ', sourceIndex, ...what);
      continue;
    }
    thing.enProducer(true);
    thingManager.bindThingUI(thing);
    playSound(AudioName.PRODUCE);
    fly(thing, sourceIndex, (arrived) => {
      if (!arrived) return;
      putThing(thing);
      thing.checkActiviate();
    });
    things.push(thing);
  }
  getNeedChangeThings(boardId, cellIndexes);
  return things;
}
