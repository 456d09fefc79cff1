import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';
import { ask } from '../../net/ask.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { DressSuitConfig } from '../../net/schema/gen/config.ts';

const TABLE = 'DressSuit';
/** the origin that is no main view of its own */
const MAKEUP = 'makeup';

/** The suits: which there are, which the player owns, and which one is worn. */
export class RoleDressModule extends Module {
  dressSuitConfigs: readonly DressSuitConfig[] = [];
  curDressSuitID = 0;
  ownedDressSuitIDs: number[] = [];
  /** where the wardrobe was opened from, and so where one goes when one leaves it */
  from: string = E_curView.Estate;

  override async init(): Promise<void> {
    if (!PlatformConfig.ROLE_DRESS) return;
    services.eventMgr.on(EVT.OPEN_ROLE_DRESS_VIEW, this.enter, this);
    this.loadRoleDressInfo();
    const table = await services.tableManager.loadOwn(TABLE);
    this.dressSuitConfigs = table?.Ary ?? [];
  }

  getDressSuitConfigByID(id: number): DressSuitConfig | undefined {
    return this.dressSuitConfigs.find(({ ID }) => ID === id);
  }

  async loadRoleDressInfo(): Promise<void> {
    const isSoon = await ask(CMD.CMD_GET_DRESS_SUIT_REQ, {}, ({ CurrentDressSuitID, MyDressSuit }) => {
      this.curDressSuitID = CurrentDressSuitID;
      this.ownedDressSuitIDs = MyDressSuit.length ? [...MyDressSuit] : [0];
    });
    if (!isSoon) this.logger.error('load role dress info fail.');
  }

  // ---- the wardrobe, a main view of its own

  private enter(origin?: string): void {
    const { dataManager, eventMgr } = services;
    const isOnMakeupBoard = origin === E_curView.Merge && dataManager.curBoardViewID === BOARD_ID.MAKEUP;
    this.from = (isOnMakeupBoard ? MAKEUP : origin) || E_curView.Estate;
    eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.RoleDress);
  }
  /** Fills the wardrobe, which the view switcher has just shown. */
  async openView(): Promise<void> {
    await this.loadRoleDressInfo();
    await services.popupManager?.open(PopupId.ROLE_DRESS_VIEW);
  }
  exitView(): void {
    const { eventMgr, moduleManager } = services;
    const { Merge, DJ, Estate } = E_curView;
    if (this.from === MAKEUP && moduleManager.actMakeupBoardModule.isOnline)
      eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [Merge, BOARD_ID.MAKEUP]);
    else if (this.from === DJ) eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, DJ);
    else if (this.from === Merge) eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [Merge, BOARD_ID.MAIN]);
    else eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, Estate);
  }

  // ---- a first look at a suit that can be won

  /** Shows a suit unless it was shown on this device for the same value before; tells whether it does. */
  tryOpenDressSuitPreview(key: string, value: unknown, suitID: number, onCloseCB?: () => void): boolean {
    const text = String(value);
    if (platform.storage.get(key) === text) return false;
    try {
      platform.storage.set(key, text);
    } catch (error) {
      this.logger.error('not stored:', key, error); // a full store shows it again, and keeps nobody from it
    }
    this.openPreview(suitID, onCloseCB);
    return true;
  }
  private async openPreview(suitID: number, onCloseCB?: () => void): Promise<void> {
    const opened = await services.popupManager?.open(PopupId.DRESS_SUIT_PREVIEW_POP, { data: { suitID, onCloseCB } });
    if (opened === null) onCloseCB?.(); // who waits for its end goes on
  }
}
