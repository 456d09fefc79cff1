/*
 * Fills in what the shared ActivityEntrance needs for the memorial board: its module, board,
 * status event and report code. A claim made here goes to the module, which shows the result and
 * pays it.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { ActivityEntrance } from '../shared/ActivityEntrance.ts';

/** The way from the estate to the memorial board. */
export class ActBoardEntrance extends ActivityEntrance {
  static override readonly type = 'ActBoardEntrance';
  protected readonly statusChanged = EVT.ACT_BOARD_STATUS_CHANGED;
  protected readonly board = BOARD_ID.MEMORIAL;
  protected readonly userAction = USER_ACTION_TYPE.USER_ACTION_TYPE_406;

  protected get activity() {
    return services.moduleManager.actBoardModule;
  }
  protected _claim(): void {
    // Called without an argument, so the result popup isn't marked as coming by itself.
    this.activity.tryClaimRankReward();
  }
}
