import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';

/** The way to the jigsaw, with the time that is left. */
export class JigsawBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.JigsawBtn';
  override popID: PopupId = PopupId.JIGSAW;
  cd!: Label;
  mark: Node | null = null;
  count: Label | null = null;

  private get module() {
    return services.gameManager?.jigsawModule;
  }

  protected override _afterLoad(): void {
    this.module?.register(this);
    this.onEvent(EVT.JIGSAW_INFO_UPDATED, () => this.checkShowHide(true));
    this.onEvent(EVT.JIGSAW_UPDATE_UI, this._afterShown);
  }
  protected onEnable(): void {
    this._afterShown();
  }
  protected override _canShow(): boolean {
    return this.module?.isOpen ?? false;
  }
  protected override _afterShown(): void {
    if (this.dot) this.dot.active = this.module?.canBtnDotShow() ?? false;
    if (this.module) this.onTick(this.module.cd);
  }
  protected override _afterClicked(): void {
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_1011, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }

  onTick(cd: number): void {
    this.cd.text = Formatter.formatTimeStr(cd);
  }
  onOver(): void {
    services.eventMgr.emit(EVT.ESTATE_UI_BUTTON_SHOW, { show: false, id: this.popID });
  }
}
