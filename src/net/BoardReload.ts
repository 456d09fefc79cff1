import { E_curView } from '../core/E_curView.ts';
import { EVT } from '../core/EVT.ts';
import { Logger } from '../core/Logger.ts';
import { services } from '../core/services.ts';
import { sharedSynchronize } from '../core/sharedSynchronize.ts';
import { TCContext } from '../core/TCContext.ts';
import { SYNC_STATUS } from './SYNC_STATUS.ts';
import { CMD } from './schema/CMD.ts';
import { BOARD_ID } from './schema/enums.ts';

/** seconds */
const RETRY_PAUSE = 5;

/** Puts the server's boards back in place of those that went another way. */
export class BoardReload {
  private readonly logger = new Logger('BoardReload');
  /** the sequence number with which the main board was last asked for */
  private askedWith = 0;

  /** Gets a refused board, and every other one whose steps were lost with it, and has the server go on. */
  async syncUserData(boardId: BOARD_ID): Promise<void> {
    const { syncManager } = services;
    if (syncManager.status === SYNC_STATUS.WAIT_USER_DATA_RELOAD) return;
    syncManager.awaitedBoard = boardId;
    syncManager.status = SYNC_STATUS.WAIT_USER_DATA_RELOAD;
    let reloaded = false;
    try {
      reloaded = await (boardId === BOARD_ID.MAIN ? this.reloadUserInfo() : this.reloadActBoardInfo(boardId));
    } catch (error) {
      this.logger.error(error);
    }
    syncManager.status = SYNC_STATUS.NORMAL;
    for (const lost of syncManager.takeLostBoards())
      if (!(reloaded && lost === boardId) && this.isHeld(lost)) await this.syncUserData(lost);
  }
  /** An activity board that isn't shown is loaded anew when the player enters it. */
  private isHeld(boardId: BOARD_ID): boolean {
    const { curBoardViewID, curView } = services.dataManager;
    return boardId === BOARD_ID.MAIN || (boardId === curBoardViewID && curView === E_curView.Merge);
  }

  /** The main board and the currencies. */
  async reloadUserInfo(): Promise<boolean> {
    const { eventMgr, networkManager } = services;
    eventMgr.emit(EVT.SHOW_SYNC_ERROR_TIPS);
    networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
    await this.reloadUserBoardData();
    eventMgr.emit(EVT.HIDE_SYNC_ERROR_TIPS);
    return true;
  }

  /** The main board: asked for until it stands, also over a new line. */
  async reloadUserBoardData(): Promise<void> {
    const { eventMgr, networkManager } = services;
    const ask = () => this.ask();
    eventMgr.on(EVT.CS_LOGIN_SUCCESS, ask, this);
    ask();
    while (!(await this.rebuilt(BOARD_ID.MAIN))) if (networkManager.isOpen()) ask();
    eventMgr.off(EVT.CS_LOGIN_SUCCESS, ask, this);
  }
  private ask(): void {
    this.askedWith = services.networkManager.send(CMD.CMD_GET_CURRENT_GRID_REQ, {})?.seq ?? 0;
  }
  private async rebuilt(boardId: BOARD_ID): Promise<boolean> {
    const { eventMgr } = services;
    try {
      while ((await eventMgr.waitForEventAsync(EVT.BOARD_REFRESH_COMPLETE)) !== boardId);
      return true;
    } catch {
      this.logger.error('wait event BOARD_REFRESH_COMPLETE timeout.');
      return false;
    }
  }

  /**
   * Whether a main board from the server is older than what the player or the client did since; then a new one is asked
   * for, if it isn't on its way.
   */
  isOutdated(sequence: number): boolean {
    if (sequence === 0 || sequence > this.askedWith) return false;
    if (sequence < this.askedWith) return true;
    if (!this.wentOnSince(sequence)) return false;
    this.ask();
    return true;
  }
  private wentOnSince(sequence: number): boolean {
    const { networkManager, syncManager } = services;
    return networkManager.lastChange > sequence || (syncManager.status === SYNC_STATUS.NORMAL && syncManager.hasSteps);
  }

  /** An activity board, while it is shown. */
  async reloadActBoardInfo(boardId: BOARD_ID): Promise<boolean> {
    if (services.dataManager.curBoardViewID !== BOARD_ID.MAIN)
      return sharedSynchronize(`reload board ${boardId}`, () => this.loadAndRebuild(boardId));
    this.logger.warn('not in actBoard view.');
    return false;
  }
  private async loadAndRebuild(boardId: BOARD_ID): Promise<boolean> {
    const { eventMgr } = services;
    eventMgr.emit(EVT.SHOW_SYNC_ERROR_TIPS);
    let loaded = await this.loadNewest(boardId);
    while (!loaded && this.isHeld(boardId)) {
      await TCContext.waitSeconds(RETRY_PAUSE);
      loaded = await this.loadNewest(boardId);
    }
    if (loaded) {
      const rebuilt = this.rebuilt(boardId); // the board may stand before emit() returns
      eventMgr.emit(EVT.FORCE_REFRESH_BOARD, boardId);
      await rebuilt;
    }
    eventMgr.emit(EVT.HIDE_SYNC_ERROR_TIPS);
    return loaded;
  }
  /** Loads a board until the player did nothing while it was on its way. */
  private async loadNewest(boardId: BOARD_ID): Promise<boolean> {
    const { moduleManager, networkManager } = services;
    for (;;) {
      const loading = moduleManager.mergeModule.loadBoardInfo(boardId);
      const sequence = networkManager.lastChange;
      if (!(await loading)) return false;
      if (!this.wentOnSince(sequence)) return true;
    }
  }
}
