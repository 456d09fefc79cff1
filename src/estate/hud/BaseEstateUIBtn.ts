import type { WealModule } from '../../activities/welfare/WealModule.ts';
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import type { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import { WealPosType } from '../../net/schema/configEnums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import { ESTATE_UI_LAYOUT_POS } from './ESTATE_UI_LAYOUT_POS.ts';
import { WEAL_TYPE } from './WEAL_TYPE.ts';

const NONE = -1;

type ClickCallback = (layoutPos: ESTATE_UI_LAYOUT_POS, popID: string) => void;

/** The entry of a feature on the estate. Each feature's own button overrides the members that begin with "_". */
export class BaseEstateUIBtn extends BaseComponent {
  static override readonly type: string = 'ui.BaseEstateUIBtn';
  dot: Node | null = null;
  /** what a tap opens; also the button's name in its group and in tables */
  popID: PopupId | '' = '';
  defaultShow = false;
  /** hidden in review mode */
  auditHide = false;
  /** what a tap reports, to the game's own records and to the publisher's; -1 for nothing */
  userAction = NONE;
  sdkID = NONE;
  layoutPos = ESTATE_UI_LAYOUT_POS.LEFT_UP;
  /** as the last check was asked */
  protected _shouldShow = false;
  private _clickCB: ClickCallback | null = null;

  /** none before the login */
  protected get wealModule(): WealModule | undefined {
    return services.moduleManager.wealModule;
  }

  protected onLoad(): void {
    this.node.on('click', this.tapped, this);
    services.moduleManager.funUnlockModule?.registEstateUIBtnNodes(this.popID, this.node);
    this._afterLoad();
  }
  private tapped(): void {
    playSound(AudioName.BUTTON_CLICK);
    this._onClicked();
  }

  // ---- whether it is there

  checkShowHide(show: boolean): boolean {
    if (DevSwitches.IS_ESTATE_EDITOR) return false;
    this._shouldShow = show;
    this.node.active = show && this.mayShow();
    this._afterShown();
    return this.node.active;
  }
  private mayShow(): boolean {
    if (this.auditHide && services.dataManager.audit) return false;
    const { wealModule, popID } = this;
    const table = [WEAL_TYPE.CENTER, WEAL_TYPE.PACKS].find((type) => wealModule?.has(type, popID));
    const isElsewhere = table !== undefined && wealModule!.getPos(table, popID) !== WealPosType.MainUI;
    return !isElsewhere && this._canShow();
  }

  // ---- taps

  /** Does what a tap does; without a report for features that tap it for the player. */
  click(report = true): void {
    this._onClicked(report);
  }
  setClickCallback(callback: ClickCallback): void {
    this._clickCB = callback;
  }

  // ---- what features override

  protected _afterLoad(): void {}
  protected _canShow(): boolean {
    return this.defaultShow;
  }
  protected _afterShown(): void {
    if (this.dot) this.dot.active = false;
  }
  protected _onClicked(report = true): void {
    this._openPop();
    this._clickCB?.(this.layoutPos, this.popID);
    this._afterClicked(report);
  }
  protected _openPop(): void {
    if (this.popID) services.popupManager?.open(this.popID);
  }
  protected _afterClicked(report = true): void {
    const { userAction, sdkID } = this;
    if (userAction !== NONE && report) AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_120, userAction);
    if (sdkID !== NONE) platform.host?.publisher?.reportStep?.(services.wxConfig.appid, sdkID);
  }
}
