/*
 * Shows a button while the pet module has a pack on sale and hides it otherwise. _canShow holds
 * the condition, which is checked after loading and on each change of the pack's status. A click
 * is reported with the pack's ID.
 */
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';

/** The way to the pack with a skin for the pet, while there is one to buy. */
export class PetGiftPackBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.PetGiftPackBtn';
  override popID: PopupId = PopupId.PET_GIFTPACK_POP;

  protected override _afterLoad(): void {
    this.onEvent(EVT.PET_GIFTPACK_STATUS_CHANGED, () => this.checkShowHide(true));
    // An offer that came before this button emits no further event, so the state is also checked
    // right away.
    this.checkShowHide(true);
  }
  protected override _canShow(): boolean {
    return !!services.petModule?.isPackOnSale;
  }
  protected override _afterClicked(): void {
    const offer = services.petModule?.petGiftPackGoodsInfo;
    if (!offer) return;
    const { USER_ACTION_TYPE_4 } = USER_ACTION_TYPE;
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_517, USER_ACTION_TYPE_4, 0, offer.GiftPackId);
  }
}
