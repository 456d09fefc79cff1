import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';

/** Leads to another board; the button of an activity's board is there while the activity is. */
export class BoardSwitchBtn extends BaseComponent {
  static override readonly type = 'BoardSwitchBtn';
  toBoardID = BOARD_ID.MAIN;
  btnSwitch!: ButtonFixed;

  protected onLoad(): void {
    this.btnSwitch.node.on('click', this.onClick, this);
    const { actMakeupBoardModule, actBoardModule } = services.moduleManager;
    if (this.toBoardID === BOARD_ID.MAKEUP) this.follow(EVT.ACT_MAKEUP_BOARD_STATUS_CHANGED, actMakeupBoardModule);
    if (this.toBoardID === BOARD_ID.MEMORIAL) this.follow(EVT.ACT_BOARD_STATUS_CHANGED, actBoardModule);
  }
  private follow(
    event: EVT.ACT_MAKEUP_BOARD_STATUS_CHANGED | EVT.ACT_BOARD_STATUS_CHANGED,
    activity: { readonly isOnline: boolean },
  ): void {
    const refresh = () => {
      this.node.active = activity.isOnline;
    };
    this.onEvent(event, refresh);
    refresh();
  }

  private onClick(): void {
    const { toBoardID } = this;
    const isMain = toBoardID === BOARD_ID.MAIN;
    AutoGenReportManger.genUserTrackReport(
      isMain ? PAGE_TYPE.PAGE_TYPE_1014 : PAGE_TYPE.PAGE_TYPE_100,
      USER_ACTION_TYPE.USER_ACTION_TYPE_18,
    );
    services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, isMain ? E_curView.Merge : [E_curView.Merge, toBoardID]);
  }
}
