import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { ActivityEntrance } from '../shared/ActivityEntrance.ts';
import type { ActivityStatus } from '../shared/TimedActivity.ts';

/** The way from the estate to the makeup board. */
export class ActBoardMakeupEntrance extends ActivityEntrance {
  static override readonly type = 'ActBoardMakeupEntrance';
  /** rewards wait after the end */
  rewardBox!: Node;
  icon!: Sprite;
  /** one for each look */
  iconThemeSpriteFrames: readonly FrameName[] = [];
  protected readonly statusChanged = EVT.ACT_MAKEUP_BOARD_STATUS_CHANGED;
  protected readonly board = BOARD_ID.MAKEUP;
  protected readonly userAction = USER_ACTION_TYPE.USER_ACTION_TYPE_506;

  protected get activity() {
    return services.moduleManager.actMakeupBoardModule;
  }
  protected override _show(status: ActivityStatus): void {
    const { themeID } = this.activity;
    this.rewardBox.active = status === 'has_reward';
    this.boxRedDot.active = status === 'online' && this.activity.getCanClaimedRed();
    const icon = this.iconThemeSpriteFrames[themeID - 1];
    if (icon) this.icon.frame = icon;
    else this.logger.error('set icon sprite frame fail. themeID:', themeID);
  }
  protected _claim(): void {
    services.popupManager?.open(PopupId.ACT_MAKEUP_BOARD_RESULT_POP);
  }
}
