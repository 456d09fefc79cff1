import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';

/** The way to the invitations, as long as they have rewards; its dot tells that one waits. */
export class InviteBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.InviteBtn';
  override popID: PopupId = PopupId.INVITE;

  protected override _afterLoad(): void {
    this.onEvent(EVT.INVITE_SHOW, (isOnline) => this.checkShowHide(isOnline));
  }
  protected override _canShow(): boolean {
    return PlatformConfig.INVITE && services.socialManager.isOnline;
  }
  protected override _afterShown(): void {
    if (this.dot) this.dot.active = services.socialManager.canClaimedReward > 0;
  }
}
