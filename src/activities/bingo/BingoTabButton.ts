import { services } from '../../core/services.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { ButtonHelperTabButton } from '../../ui/buttons/ButtonHelperTabButton.ts';

export class BingoTabButton extends ButtonHelperTabButton {
  static override readonly type = 'ui.BingoTabButton';
  /** the page that is reported, and that of the newcomers' event; 0 for none */
  pageType: readonly number[] = [];

  protected override _afterTabCB(): void {
    const page = this.pageType[Number(services.moduleManager.bingoModule.isNewbie)] ?? 0;
    if (page > 0)
      AutoGenReportManger.genUserTrackReport(
        page,
        USER_ACTION_TYPE.USER_ACTION_TYPE_4,
        TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
      );
  }
}
