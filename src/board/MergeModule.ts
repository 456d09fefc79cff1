import { EVT } from '../core/EVT.ts';
import { Module } from '../core/Module.ts';
import { services } from '../core/services.ts';
import { CMD } from '../net/schema/CMD.ts';
import type { BOARD_ID } from '../net/schema/enums.ts';
import { toast } from '../ui/tips/toast.ts';
import { putThing } from './actions/placing.ts';
import { BoardData } from './BoardData.ts';
import type { Thing } from './Thing.ts';

/** What switching boards needs of the merge screen. */
export interface MergeScreen {
  setCurBoardAsync(boardId: BOARD_ID): Promise<void>;
}

/** Loads boards from the server, and puts things on the cells that they were given. */
export class MergeModule extends Module {
  mergeView: MergeScreen | null = null;

  override init(): void {
    services.eventMgr.on(EVT.THING_PUT_ON_BOARD, this._onThingPutOnBoard, this);
    services.eventMgr.on(EVT.THING_PLACE, this._onThingPlace, this);
  }

  private _onThingPutOnBoard([cell, thing, claims = true]: [number, Thing, boolean?]): void {
    if (!claims) thing.ctrl?.land();
    else if (this.take(cell, thing, '_onThingPutOnBoard')) putThing(thing);
  }
  /** Unlike the other event, this is for a thing that is among the board's things or still on its way. */
  private _onThingPlace([cell, thing]: [number, Thing]): void {
    this.take(cell, thing, '_onThingPlace');
  }
  private take(cell: number, thing: Thing, operation: string): boolean {
    const board = services.dataManager.getBoardDataByID(thing.boardID);
    if (!board) this.logger.error(`${operation} error. boardData not exist. thing.boardID:`, thing.boardID);
    const grid = board?.getGridByIndex(cell);
    grid?.take(thing);
    thing.ctrl?.thingUIActive();
    return !!grid;
  }

  async setCurBoardAsync(boardId: BOARD_ID): Promise<void> {
    this.logger.debug('set cur board:', boardId);
    await this.mergeView?.setCurBoardAsync(boardId);
  }

  /** Gets a board from the server. One that can't be had stays as it was. */
  async loadBoardInfo(boardId: BOARD_ID): Promise<boolean> {
    const { dataManager, networkManager } = services;
    const [isSuccess, reply] = await networkManager.sendReceive({
      requestCMD: CMD.CMD_GET_BOARD_REQ,
      requestBody: { BoardID: boardId },
      retryTimes: 3,
    });
    const info = isSuccess ? reply.Boards[0] : undefined;
    if (!info) {
      toast('common.bad_network_and_retry_msg');
      return false;
    }
    let board = dataManager.getBoardDataByID(boardId);
    if (!board) {
      board = new BoardData(boardId, info.Grids.length);
      dataManager.addBoardData(board);
    }
    board.updateWithBoardInfo(info);
    return true;
  }
}
