/*
 * Shows the announcement of an activity board with the time it has left, and takes the player
 * there on a click. The boardID decides both whose countdown is shown and which board is opened,
 * so it has to be set before onBeforeOpen runs.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { AnnounceBase } from '../../ui/notices/AnnounceBase.ts';

/** Announces an activity's board and leads onto it. */
export class ActBoardAnnouncePop extends AnnounceBase {
  static override readonly type = 'pop.ActBoardAnnouncePop';
  boardID = BOARD_ID.MEMORIAL;

  override onBeforeOpen(): void {
    const { actBoardModule, actMakeupBoardModule } = services.moduleManager;
    // Any board other than the memorial one is taken for the makeup board.
    const activity = this.boardID === BOARD_ID.MEMORIAL ? actBoardModule : actMakeupBoardModule;
    this.cd?.set(activity.leftTimeSec);
  }
  protected override _onGotoClick(): void {
    const { eventMgr } = services;
    playSound(AudioName.BUTTON_CLICK);
    this.close({ intercept: true });
    eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, this.boardID]);
  }
}
