/*
 * Keeps one completion flag per guide from the server's replies and opens light guides for those
 * not yet completed. Both replies pass through take, which stores their flags and then refreshes
 * dataManager.isGuide, so the gate in checkLightGuide agrees with the flags. Completion is only
 * requested from here: sendComplete leaves the flags alone, and isComplete keeps its old answer
 * until a reply brings a new one.
 */
import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import type { GetUserInfoRsp, UserGuidesCompletedRsp } from '../../net/schema/gen/gamesrv.ts';
import type { ModalColor } from '../../ui/popups/PopupOpenOptions.ts';

/**
 * A numeric enum holds its names as values too: two members give four values, of which the filter
 * leaves the two numbers.
 */
const KINDS = Object.values(UserGuidesType).filter((kind) => typeof kind === 'number').length;
const CLEAR: ModalColor = [0, 0, 0, 0];

/** Which guides the player has completed, as the server tells it. */
export class GuideModule extends Module {
  /** by the type of the guide */
  private readonly completed: boolean[] = new Array(KINDS).fill(false);

  override init(): void {
    const { eventMgr } = services;
    eventMgr.on(EVT.CS_USERINFO, this.whenRecorded, this);
    eventMgr.on(EVT.CS_GUIDE_COMPLETE, this.whenCompleted, this);
  }
  private whenRecorded(reply: GetUserInfoRsp): void {
    this.take(reply, reply?.UserInfo?.UserGuidesCompleted);
  }
  private whenCompleted(reply: UserGuidesCompletedRsp): void {
    this.take(reply, reply?.UserGuidesCompleted);
    // Comes after take, so that listeners already read the new flags; a reply that failed gets
    // here as well.
    services.eventMgr.emit(EVT.TASK_IN_ORDER_UPDATE);
    services.eventMgr.emit(EVT.ON_NEWBIE_GUIDE_COMPLETE);
  }
  private take(
    reply: { Head?: { Code: number } | undefined },
    flags: Readonly<Record<number, boolean>> | undefined,
  ): void {
    if (reply?.Head?.Code === 0)
      for (const [key, isDone] of Object.entries(flags ?? {})) {
        const type = Number(key);
        // The array is filled from 0 to KINDS - 1, so this is a range check: KINDS itself, or a
        // key that is no number, is logged and dropped.
        if (type in this.completed) {
          this.completed[type] = isDone;
          this.logger.debug(`got srv guide complete: ${UserGuidesType[type]} = ${isDone}`);
        } else this.logger.error(`srv msg foul. out of range. index=${key}`);
      }
    // Runs for a failed reply too, then from the flags kept so far.
    services.dataManager.isGuide = !this.isComplete(UserGuidesType.BaseGuides);
  }

  isComplete(type: UserGuidesType): boolean {
    return this.completed[type] ?? false;
  }
  /** Opens a light guide when it's due; tells whether it did. */
  checkLightGuide(type: UserGuidesType, condition = true): boolean {
    const { dataManager, popupManager } = services;
    if (!condition || dataManager.isGuide || this.isComplete(type) || !popupManager) return false;
    const comesByItself = type !== UserGuidesType.FirstGetPiggybank; // which answers a tap on one
    popupManager.open(PopupId.LIGHT_GUIDE, { data: { param: { type, modalColor: CLEAR } }, comesByItself });
    return true;
  }
  sendComplete(type: UserGuidesType): void {
    services.networkManager.send(CMD.CMD_USER_GUIDES_COMPLETED_REQ, { GuidesType: type });
  }
}
