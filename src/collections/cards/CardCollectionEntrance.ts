/*
 * Puts the card collection's button on the estate screen and keeps its visibility and dot in step
 * with the collection module. It stores no state of its own: both are read from the module each
 * time. A loaded summary leads to a new check of whether the button may show, while a changed
 * claim redraws only the dot.
 */
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';

/** The way to the card collection; its dot tells that something can be claimed. */
export class CardCollectionEntrance extends BaseEstateUIBtn {
  static override readonly type = 'CardCollectionEntrance';
  override popID: PopupId = PopupId.CARD_COLLECTION_POP;

  private get module() {
    return services.moduleManager.cardCollectModule;
  }
  protected override _afterLoad(): void {
    this.onEvent(EVT.CARD_COLLECTION_SUMMARY_LOADED, () => this.checkShowHide(true));
    this.onEvent(EVT.CARD_COLLECTION_REDDOT_CHANGED, this._afterShown);
    services.moduleManager.funUnlockModule?.addUnlockNode(UserGuidesType.CardCollectionUnlock, this.node);
  }
  protected override _canShow(): boolean {
    // Stays false until the module's first summary is in, even for an estate that is already far
    // enough.
    return this.module?.isUnlock ?? false;
  }
  protected override _afterShown(): void {
    // Without a module the comparison is `undefined > 0`, which is false, so the dot goes out.
    if (this.dot) this.dot.active = this.module?.redDotNum > 0;
  }
  protected override _onClicked(report = true): void {
    super._onClicked(report);
    const { USER_ACTION_TYPE_4 } = USER_ACTION_TYPE;
    const trigger = TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3;
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_130, USER_ACTION_TYPE_4, trigger);
  }
}
