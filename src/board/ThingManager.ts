import { EVT } from '../core/EVT.ts';
import { Logger } from '../core/Logger.ts';
import { Singleton } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import { TIME_TYPE } from '../core/time/TIME_TYPE.ts';
import { THING_STATUS } from '../net/schema/configEnums.ts';
import type { BOARD_ID } from '../net/schema/enums.ts';
import * as areaSpeed from './actions/areaSpeed.ts';
import * as creation from './actions/creation.ts';
import * as destruction from './actions/destruction.ts';
import { playOutBag } from './actions/dropActions.ts';
import * as selling from './actions/selling.ts';
import * as serverCells from './actions/serverCells.ts';
import * as spreading from './actions/spreading.ts';
import * as toolEffects from './actions/toolEffects.ts';
import * as toolMarks from './actions/toolMarks.ts';
import { turnThing } from './actions/turning.ts';
import { canFill } from './questions/drop.ts';
import { isNearBy } from './questions/geometry.ts';
import { printBoardByBoard, printBoardByGrid, printBoardLocked } from './questions/printing.ts';
import { recordStatus } from './steps.ts';
import type { Thing } from './Thing.ts';
import type { ThingPool } from './ThingView.ts';

export { THING_LOG_OPEN } from './actions/sequences.ts';

/**
 * A tick of this many seconds or more ends a time away. It comes before the clock is set; the event that follows counts
 * it.
 */
const AWAY = 2;

/** Brings things onto the boards and into the bag, and takes them off again. The modules beside it do its work. */
export class ThingManager extends Singleton<ThingManager>() {
  readonly logger = new Logger('ThingManager');
  /** the thing sold last, until it is bought back */
  tempThing: Thing | null = null;
  /** things have views once this is set */
  poolUI: ThingPool | null = null;
  /** taken out of the bag, and hidden until it closes */
  readonly thingOutBag: Thing[] = [];
  /** what a dragged tool can act on, and what it can't */
  readonly skillTipThings: Thing[] = [];
  readonly cantUseSkillThing: Thing[] = [];
  /** from 0 up to 1; a test gives its own */
  random = Math.random;
  _inBoardRefresh = false;
  private _thingUniqueID = 0;
  private uncounted = 0;

  init(): void {
    const { eventMgr, timeManager } = services;
    eventMgr.on(EVT.AFTER_LOAD_INIT, serverCells.seedUniqueIds, this);
    eventMgr.on(EVT.FORCE_REFRESH_BOARD, serverCells._forceRefreshBoard, this);
    eventMgr.on(EVT.BOARD_CHANGE, this.whenBoardChanged, this);
    eventMgr.on(EVT.THING_SELECTED, this.whenSelected, this);
    eventMgr.on(EVT.BOARD_READY, this.whenBoardReady, this);
    eventMgr.on(EVT.GRID_FRESH_EMPTY, this.whenFreed, this);
    eventMgr.on(EVT.THING_MERGE, this.openBoxes, this);
    eventMgr.on(EVT.THING_STATUS_CHANGE, this.whenStatusChanged, this);
    eventMgr.on(EVT.GAME_BACK_TO_FOREGROUND, this.countTime, this);
    timeManager.register(this, TIME_TYPE.SECOND);
  }

  // Unique ids

  /** Keeps an id that a thing has, or gives a new one. */
  _applyThingUniqueId(given = 0): number {
    if (given <= 0) return ++this._thingUniqueID;
    this.raiseUniqueId(given);
    return given;
  }
  raiseUniqueId(highest: number): void {
    this._thingUniqueID = Math.max(this._thingUniqueID, highest);
  }

  // Events and time, handed on to the things. None listens itself, so none that is gone can hear.

  private thingsOn(boardId: BOARD_ID): Thing[] {
    const grids = services.dataManager.getBoardDataByID(boardId)?.gridsOnBoard ?? [];
    return grids.flatMap(({ thing }) => thing ?? []);
  }
  private get allThings(): Thing[] {
    return [...services.dataManager.boardDatas.keys()].flatMap((id) => this.thingsOn(id));
  }

  private whenSelected([boardId, cell]: [BOARD_ID, number?]): void {
    for (const thing of this.thingsOn(boardId)) thing.whenSelected(cell);
  }
  private whenBoardReady(): void {
    for (const thing of this.allThings) thing.checkActiviate();
  }
  private whenFreed([boardId, cell]: [BOARD_ID, number]): void {
    for (const thing of this.thingsOn(boardId)) thing.whenFreed(cell);
  }
  private whenStatusChanged([boardId, status, cell]: [BOARD_ID, THING_STATUS, number]): void {
    if (status === THING_STATUS.THING_STATUS_NORMAL) this.openBoxes([boardId, cell]);
  }
  /** Boxes open when something happens beside them. */
  private openBoxes([boardId, cell]: [BOARD_ID, number]): void {
    for (const thing of this.thingsOn(boardId)) {
      if (!thing.isLock2 || !isNearBy(cell, thing.gridIndex, thing.board?.gridCount)) continue;
      thing.status = THING_STATUS.THING_STATUS_LOCKED_1;
      recordStatus(thing);
      thing.ctrl?.show('box opened');
      thing.ctrl?._updateDisp();
    }
  }
  /** Items that speed others up show that on the visible board alone. */
  private whenBoardChanged(): void {
    for (const thing of this.allThings) if (thing.isSpeedingUp) thing.ctrl?.thingUIActive();
  }
  uniUpdate(seconds: number): void {
    this.uncounted += seconds;
    if (seconds < AWAY) this.countTime();
  }
  private countTime(): void {
    const seconds = this.uncounted;
    this.uncounted = 0;
    const things = [...this.allThings, ...services.dataManager.thingsInBag];
    for (const thing of things) {
      thing.tick(seconds);
      if (seconds >= AWAY) thing.ctrl?.thingUIActive(); // what it shows counts by the frames
    }
    for (const thing of things) thing.setAreaSpeedCDDown();
  }

  // Views

  bindThingUI(thing: Thing): void {
    this.poolUI?.bind(thing);
  }

  // Life on a board

  readonly createThing = creation.createThing;
  readonly createThingData = creation.createThingData;
  readonly _createThingUI = creation._createThingUI;
  readonly addThingOnBoard = creation.addThingOnBoard;
  readonly useCacheThingToGrid = creation.useCacheThingToGrid;
  readonly createThingFortest = creation.createThingFortest;
  readonly TurnThing = turnThing;
  readonly destroyThing = destruction.destroyThing;
  readonly destroyThingAry = destruction.destroyThingAry;
  readonly destroyThingList = destruction.destroyThingList;
  readonly refreshDes = destruction.refreshDes;
  readonly onBoardThingsChanged = destruction.onBoardThingsChanged;

  readonly createBoardThings = serverCells.createBoardThings;
  readonly createBagThings = serverCells.createBagThings;
  readonly createThingByCS = serverCells.createThingByCS;

  readonly produceThing = spreading.produceThing;
  readonly tryFallThing = spreading.tryFallThing;
  readonly fallThing = spreading.fallThing;
  readonly splitThing = spreading.splitThing;

  readonly findSplitThing = toolMarks.findSplitThing;
  readonly findProduceThingOnBoard = toolMarks.findProduceThingOnBoard;
  readonly findCopyThing = toolMarks.findCopyThing;
  readonly findNoContentThing = toolMarks.findNoContentThing;
  readonly recoverSplitThingEff = toolMarks.recoverSplitThingEff;
  readonly canFill = canFill;

  readonly getNeedChangeThings = areaSpeed.getNeedChangeThings;
  readonly initAreaSpeed = areaSpeed.initAreaSpeed;

  readonly useItemToSpeedUp = toolEffects.useItemToSpeedUp;
  readonly useItemToExpandBag = toolEffects.useItemToExpandBag;
  readonly useInfinitePower = toolEffects.useInfinitePower;
  readonly playCollectJigsawAni = toolEffects.playCollectJigsawAni;
  readonly getJigsawGuide = toolEffects.getJigsawGuide;

  readonly sellThing = selling.sellThing;
  readonly sendSell = selling.sendSell;
  readonly sendBuyBack = selling.sendBuyBack;
  readonly recoverThing = selling.recoverThing;

  /** What was taken out of the bag flies onto the board. */
  whenBagClose(): void {
    for (const thing of this.thingOutBag.splice(0)) playOutBag(thing);
  }

  readonly printBoardByGrid = printBoardByGrid;
  readonly printBoardLocked = printBoardLocked;
  readonly printBoardByBoard = printBoardByBoard;
}
