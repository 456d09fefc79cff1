/*
 * Keeps the gallery's button in step with the module: it is shown while the gallery is open, and
 * its dot while there is a reward. A status event checks both anew; closing the gallery popup
 * redoes only the dot.
 */
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';

/** The way to the gallery; its dot tells that something can be claimed. */
export class GalleryBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.GalleryBtn';
  override popID: PopupId = PopupId.GALLERY;

  private get module() {
    return services.moduleManager.galleryModule;
  }
  protected override _afterLoad(): void {
    this.onEvent(EVT.AFTER_GALLERY_STATUS, () => this.checkShowHide(true));
    // Rewards are claimed inside this popup, so the dot may have to go out when it closes. Other
    // popups don't matter here.
    this.onEvent(EVT.ON_POPUP_CLOSED, (id) => id === this.popID && this._afterShown());
    this.checkShowHide(true);
  }
  protected override _canShow(): boolean {
    // Without a module the gallery counts as closed.
    return this.module?.isOpen ?? false;
  }
  protected override _afterShown(): void {
    if (this.dot) this.dot.active = this.module?.hasReward ?? false;
  }
}
