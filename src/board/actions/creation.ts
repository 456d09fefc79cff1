import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import type { Point } from '../../engine/math.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { THING_STATUS } from '../../net/schema/configEnums.ts';
import { type BOARD_ID, UserGuidesType } from '../../net/schema/enums.ts';
import { boardFor } from '../BoardData.ts';
import { _gridNeedSkip } from '../questions/geometry.ts';
import { request } from '../request.ts';
import { record, recordStatus } from '../steps.ts';
import { THING_POS_TYPE } from '../THING_POS_TYPE.ts';
import { Thing } from '../Thing.ts';
import { getNeedChangeThings } from './areaSpeed.ts';
import { onBoardThingsChanged } from './destruction.ts';
import { flyIn } from './flights.ts';
import { putThing } from './placing.ts';
import { BUBBLE_LIFE } from './timers.ts';
import { applyKind } from './turning.ts';

const logger = () => new Logger('ThingManager');

/** A thing that stands nowhere yet. A temporary one is only an image for a message. */
export function createThingData(
  boardId: BOARD_ID,
  kindId: number,
  index: number,
  posType = THING_POS_TYPE.GRID,
  status: THING_STATUS = THING_STATUS.THING_STATUS_NORMAL,
  uniqueId = 0,
  temporary = false,
): Thing {
  const thing = new Thing(kindId, temporary);
  Object.assign(thing, { boardID: boardId, gridIndex: index, status });
  applyKind(thing);
  if (thing.isBubble) {
    thing.cd = BUBBLE_LIFE;
    thing.cd_start = services.timeHolder.getTimeSec();
  }
  thing.uniqueID = services.thingManager._applyThingUniqueId(uniqueId);
  thing.pos_type = posType;
  return thing;
}

/** A new thing on a cell, which it takes at once, or at the end of the bag. */
export function createThing(
  boardId: BOARD_ID,
  kindId: number,
  index: number,
  posType = THING_POS_TYPE.GRID,
  status: THING_STATUS = THING_STATUS.THING_STATUS_NORMAL,
  uniqueId = 0,
): Thing | null {
  if (index === -1 || _gridNeedSkip(boardId, index)) logger().error('index invalid! idx=', index);
  const board = boardFor('createThing', boardId);
  if (!board) return null;
  const grid = board.gridsOnBoard[index];
  const isOnCell = posType === THING_POS_TYPE.GRID;
  if (isOnCell && (!grid || grid.thing)) {
    logger().error('index not avalible! idx=', index);
    return null;
  }
  const thing = createThingData(boardId, kindId, isOnCell ? index : -1, posType, status, uniqueId);
  if (isOnCell) grid!.take(thing);
  else services.dataManager.thingsInBag.push(thing);
  return thing;
}

/** Shows a new thing; with a start it flies from there and stands on the board when it lands. */
export function _createThingUI(thing: Thing, from: number | Point | null): void {
  const { guideManager, moduleManager, thingManager } = services;
  thingManager.bindThingUI(thing);
  const land = () => {
    putThing(thing);
    thing.ctrl?.thingUIActive();
    thing.checkActiviate();
    moduleManager.guideModule.checkLightGuide(UserGuidesType.FirstGetBubble, thing.isBubble);
    guideManager?.checkOnceGuide(UserGuidesType.BagGuides);
    getNeedChangeThings(thing.boardID, [thing.gridIndex]);
  };
  if (from === null) {
    land();
    return;
  }
  playSound(AudioName.PRODUCE);
  flyIn(thing, from, (arrived) => {
    if (arrived) land();
  });
}

/** Has the server move a thing from the gift queue to a cell. Until it answers, nothing else may land there. */
export async function useCacheThingToGrid(boardId: BOARD_ID, kindId: number, index: number): Promise<boolean> {
  const grid = boardFor('useCacheThingToGrid', boardId)?.gridsOnBoard[index];
  if (!grid) return false;
  const thing = createThingData(boardId, kindId, index, THING_POS_TYPE.GRID, THING_STATUS.THING_STATUS_NORMAL, 0, true);
  grid.locked = true;
  grid.giftID = thing.uniqueID;
  const reply = await request(boardId, CMD.CMD_USE_CACHED_THING_TO_GRID_REQ, {
    BoardID: boardId,
    GridId: index,
    Thing: thing.toThingCS(),
  });
  if (reply) return true;
  grid.giftID = 0;
  grid.release();
  return false;
}

/** Puts a new thing on a cell. The server knows the ones from the gift queue already, so no step is recorded for them. */
export function addThingOnBoard(
  boardId: BOARD_ID,
  kindId: number,
  index: number,
  from: Point | null,
  recordStep = true,
): void {
  if (index === -1) return;
  const grid = boardFor('addThingOnBoard', boardId)?.gridsOnBoard[index];
  const uniqueId = grid?.giftID ?? 0; // the server knows it by this one
  if (grid) grid.giftID = 0;
  if (uniqueId && grid?.thing?.uniqueID === uniqueId) return; // it came with a reload of the board
  const thing = createThing(boardId, kindId, index, THING_POS_TYPE.GRID, THING_STATUS.THING_STATUS_NORMAL, uniqueId);
  if (!thing) return;
  thing.beginProducing();
  const { eventMgr, moduleManager } = services;
  if (recordStep) {
    eventMgr.emit(EVT.ITEM_DESCRIPTION_REFRESH, [boardId, index]);
    record(boardId, (step) => step.produce(-1, index, false, false).to(thing));
  }
  if (!recordStep && thing.prod?.attr.born_cd) recordStatus(thing); // the server has filled it
  thing.fetchSequences();
  thing.doFillTipsCheck();
  _createThingUI(thing, from);
  moduleManager.guideModule.checkLightGuide(UserGuidesType.SilkbagGuides, thing.attr.isSilk());
  onBoardThingsChanged(boardId);
}

/** For the console and for test boards: a thing with set contents, shown like one from a server cell. */
export function createThingFortest(
  boardId: BOARD_ID,
  kindId: number,
  index: number,
  content = 0,
  cdStart = 0,
  posType = THING_POS_TYPE.GRID,
  status: THING_STATUS = THING_STATUS.THING_STATUS_NORMAL,
): Thing | null {
  const thing = createThing(boardId, kindId, index, posType, status);
  if (!thing) return null;
  for (const { type } of thing.prod?.inUse ?? []) thing.enProducer(content, cdStart, type);
  thing.fetchSequences();
  services.eventMgr.emit(EVT.THING_CREATE, [thing, thing.isOnBoard ? thing.grid! : null]);
  if (thing.isOnBoard) putThing(thing);
  return thing;
}
