import { sharedSynchronize } from '../core/async/sharedSynchronize.ts';
import { E_curView } from '../core/E_curView.ts';
import { EVT } from '../core/EVT.ts';
import { Logger } from '../core/Logger.ts';
import { services } from '../core/services.ts';
import { TCContext } from '../core/TCContext.ts';
import { platform } from '../engine/platform.ts';
import { SYNC_STATUS } from './SYNC_STATUS.ts';
import { CMD } from './schema/CMD.ts';
import { BOARD_ID } from './schema/enums.ts';

/** seconds */
const RETRY_PAUSE = 5;
/** how often a board is asked for in vain before only a new start helps */
const ATTEMPTS = 6;
/** the same for reloads that follow a refusal within a minute: the seconds before each */
const PAUSES = [0, 1, 2, 4, 8];
const MINUTE = 60_000;

/** Puts the server's boards back in place of those that went another way. */
export class BoardReload {
  private readonly logger = new Logger('BoardReload');
  /** the sequence number with which the main board was last asked for, and the one up to which it has come */
  private askedWith = 0;
  private cameWith = 0;
  /** how often the main board was asked for since an answer came */
  private vain = 0;
  /** when steps were refused, by the device's uptime */
  private refusals: number[] = [];
  private hasGivenUp = false;

  /** Puts a refused board right. */
  async syncUserData(boardId: BOARD_ID): Promise<void> {
    const { syncManager } = services;
    if (syncManager.status === SYNC_STATUS.WAIT_USER_DATA_RELOAD) return;
    syncManager.awaitedBoard = boardId;
    syncManager.status = SYNC_STATUS.WAIT_USER_DATA_RELOAD;
    const now = platform.uptime();
    this.refusals = [...this.refusals.filter((at) => now - at < MINUTE), now];
    const pause = PAUSES[this.refusals.length - 1];
    if (pause === undefined) {
      this.giveUp();
      return;
    }
    if (pause) await TCContext.waitSeconds(pause);
    await this.reload(boardId);
  }
  /** Only a new start helps. Until then steps wait. */
  private giveUp(): void {
    this.hasGivenUp = true;
    services.networkManager.agent.reconnectTip();
  }
  private get isOver(): boolean {
    const { kicked, not_retry } = services.networkManager;
    return this.hasGivenUp || kicked || not_retry;
  }

  /** Gets a board, and every other one whose steps were lost with it, and has the server go on. */
  private async reload(boardId: BOARD_ID): Promise<void> {
    const { syncManager } = services;
    syncManager.awaitedBoard = boardId;
    syncManager.status = SYNC_STATUS.WAIT_USER_DATA_RELOAD;
    let reloaded = false;
    try {
      reloaded = await (boardId === BOARD_ID.MAIN ? this.reloadUserInfo() : this.reloadActBoardInfo(boardId));
    } catch (error) {
      this.logger.error(error);
    }
    if (this.isOver) return;
    syncManager.status = SYNC_STATUS.NORMAL;
    for (const lost of syncManager.takeLostBoards())
      if (!(reloaded && lost === boardId) && this.isHeld(lost)) await this.reload(lost);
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
    this.vain = 0;
    ask();
    while (!(await this.rebuilt(BOARD_ID.MAIN)) && !this.isOver) {
      if (!networkManager.isOpen()) continue;
      if (++this.vain < ATTEMPTS) ask();
      else this.giveUp();
    }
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

  /** Whether a main board comes too late: after another one, or after the player or the client did something since. */
  isOutdated(sequence: number): boolean {
    if (sequence === 0 || sequence > this.askedWith) return false;
    if (sequence <= this.cameWith) return true;
    this.vain = 0;
    if (!this.wentOnSince(sequence)) {
      this.cameWith = this.askedWith;
      return false;
    }
    if (sequence === this.askedWith) this.ask();
    return true;
  }
  private wentOnSince(sequence: number): boolean {
    const { networkManager, syncManager } = services;
    return networkManager.lastChange > sequence || (syncManager.status === SYNC_STATUS.NORMAL && syncManager.hasSteps);
  }

  /** An activity board, while it is shown. */
  async reloadActBoardInfo(boardId: BOARD_ID): Promise<boolean> {
    if (services.dataManager.curBoardViewID === BOARD_ID.MAIN) {
      this.logger.warn('not in actBoard view.');
      return false;
    }
    return sharedSynchronize(`reload board ${boardId}`, () => this.loadAndRebuild(boardId));
  }
  private async loadAndRebuild(boardId: BOARD_ID): Promise<boolean> {
    const { eventMgr } = services;
    eventMgr.emit(EVT.SHOW_SYNC_ERROR_TIPS);
    let loaded = await this.loadNewest(boardId);
    for (let attempt = 1; !loaded && this.isHeld(boardId) && !this.isOver; attempt++) {
      await TCContext.waitSeconds(RETRY_PAUSE);
      loaded = await this.loadNewest(boardId);
      if (!loaded && attempt === ATTEMPTS) this.giveUp();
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
