/*
 * Shows the player's room rank on the board and keeps it fresh while enabled. A tick each second
 * runs a countdown, which asks the module for the ranks when it is used up; the module's event
 * then sets the next countdown and redraws the rank. A click opens the rankings.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';

/** seconds until the ranks are asked for again, after an answer with the player's own and after one without */
const [FRESH, MISSING] = [60, 15];

/** The player's rank in his room, which leads to the rankings. */
export class ActBoardRankEntry extends BaseComponent {
  static override readonly type = 'game.ActBoardRankEntry';
  lbMyRank!: Label;
  /**
   * Starts used up, so the first tick with the activity online and the player in a room loads at
   * once.
   */
  private countDown = 0;
  private isLoading = false;

  private get module() {
    return services.moduleManager.actBoardModule;
  }

  protected onLoad(): void {
    this.node.on('click', this.open, this);
    this.onEvent(EVT.ACT_BOARD_RANK_DATA_UPDATED, this.whenUpdated);
  }
  protected onEnable(): void {
    this.show();
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }
  protected onDisable(): void {
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }

  /**
   * While a load runs, the activity is offline or there is no room, it returns before the
   * countdown is touched, so the wait is only paused.
   */
  async uniUpdate(seconds = 1): Promise<void> {
    const { module } = this;
    if (this.isLoading || !module.isOnline || !module.isInRoom) return;
    // Tested before the subtraction: from 15, fifteen ticks of one second bring it down to 0 and
    // the sixteenth loads.
    const isDue = this.countDown <= 0;
    this.countDown -= seconds;
    if (!isDue) return;
    this.isLoading = true;
    await module.loadRank();
    this.isLoading = false;
  }
  private whenUpdated(): void {
    // Runs after any load of the ranks, also one started by the rankings popup, so the entry
    // doesn't ask again right after it.
    this.countDown = this.module.myRoomRankData ? FRESH : MISSING;
    this.show();
  }
  private show(): void {
    const { myRoomRankData: own } = this.module;
    // Hides the label's parent and not just the label, so no empty frame stays when the player has
    // no rank.
    this.lbMyRank.node.parent!.active = !!own;
    if (own) this.lbMyRank.text = `${own.rank}`;
  }

  private open(): void {
    const { popupManager, socialManager } = services;
    playSound(AudioName.BUTTON_CLICK);
    // with a refusal the reason may come in the profile's place
    socialManager.checkAndAuthUserInfo((isAllowed, user) =>
      popupManager?.open(PopupId.ACT_BOARD_RANK_POP, { data: { user: isAllowed ? user : null } }),
    );
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_1006, USER_ACTION_TYPE.USER_ACTION_TYPE_504);
  }
}
