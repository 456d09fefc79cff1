import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';

const { TRIGGER_TIME_TYPE_3 } = TRIGGER_TIME_TYPE;
const { USER_ACTION_TYPE_4 } = USER_ACTION_TYPE;

/** The way to the wishing bottle, which hops once it is full. */
export class WishingBottleBtn extends BaseEstateUIBtn {
  static override readonly type = 'WishingBottleBtn';
  override popID: PopupId = PopupId.WISHING_BOTTLE;
  iconSp!: Skeleton;

  protected override _afterLoad(): void {
    this.onEvent(EVT.MAGIC_BOTTLE_BTN_CHANGE_STATE, () => this.checkShowHide(this._shouldShow));
  }
  protected override _canShow(): boolean {
    return services.moduleManager.wishingBottleModule?.isOpen ?? false;
  }
  protected override _afterShown(): void {
    const { wishingBottleModule: bottle } = services.moduleManager;
    if (!bottle) return;
    this.iconSp.setAnimation(0, bottle.isOpen && bottle.isMax() ? 'jump' : 'idle', true);
    if (this.dot) this.dot.active = bottle.isOpen && !bottle.canBuyGiftPack();
    if (!bottle.isOpen) services.popupManager?.closeById(PopupId.WISHING_BOTTLE);
  }
  protected override _afterClicked(): void {
    const { wishingBottleModule: bottle } = services.moduleManager;
    const { PAGE_TYPE_1015 } = PAGE_TYPE;
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: PAGE_TYPE_1015,
      user_info_type: USER_ACTION_TYPE_4,
      trigger_time: TRIGGER_TIME_TYPE_3,
      conf_info: bottle.confInfo,
    });
    if (!bottle.canBuyGiftPack()) bottle.reportPack(USER_ACTION_TYPE_4, TRIGGER_TIME_TYPE_3);
  }
}
