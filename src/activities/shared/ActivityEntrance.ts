import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import type { ActivityStatus, TimedActivity } from './TimedActivity.ts';

/** The way from the estate to an activity's board, and after its end to what is left to claim. */
export abstract class ActivityEntrance extends BaseComponent {
  btnGo!: Button;
  boxRemainTime!: Node;
  lbRemainTime!: Label;
  boxRedDot!: Node;

  protected abstract readonly activity: TimedActivity;
  protected abstract readonly statusChanged: EVT.ACT_BOARD_STATUS_CHANGED | EVT.ACT_MAKEUP_BOARD_STATUS_CHANGED;
  protected abstract readonly board: BOARD_ID;
  /** a `USER_ACTION_TYPE` */
  protected abstract readonly userAction: number;
  protected abstract _claim(): void;
  protected _show(status: ActivityStatus): void {
    this.boxRedDot.active = status === 'has_reward';
  }

  protected onLoad(): void {
    this.btnGo.node.on('click', this.whenClicked, this);
    this.onEvent(this.statusChanged, this.refresh);
    this.refresh();
  }
  private refresh(): void {
    if (DevSwitches.IS_ESTATE_EDITOR) {
      this.node.active = false;
      return;
    }
    const { status } = this.activity;
    this.node.active = status === 'online' || status === 'has_reward';
    this.boxRemainTime.active = status === 'online';
    this._show(status);
  }

  protected onEnable(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
    this.uniUpdate();
  }
  protected onDisable(): void {
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  uniUpdate(): void {
    const { activity } = this;
    if (activity.isOnline) this.lbRemainTime.text = Formatter.formatTime_day(activity.leftTimeSec);
  }

  private whenClicked(): void {
    const { status } = this.activity;
    playSound(AudioName.BUTTON_CLICK);
    if (status === 'has_reward') this._claim();
    else if (status === 'online') {
      services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, this.board]);
      AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_120, this.userAction);
    } else this.logger.debug('status:', status);
  }
}
