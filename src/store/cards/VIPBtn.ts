import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';

/** The way to the week card and the month card. */
export class VIPBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.VIPBtn';
  override popID: PopupId = PopupId.VIP_INFO;

  protected override _canShow(): boolean {
    return services.moduleManager.vipModule?.isVipOpen ?? false;
  }
}
