import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { OnceADay } from './OnceADay.ts';

/** a beginner has enough to discover */
const FROM_STARS = 10;
const visit = new OnceADay('game_club_last_show_date_');

/** The way to the club; its dot calls once a day. */
export class GameClubBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.GameClubBtn';
  override popID: PopupId = PopupId.GAMEHUB;

  get isRedDotShouldActive(): boolean {
    return visit.isDue && this._canShow();
  }
  protected override _canShow(): boolean {
    return services.gameHubModule.isThere && services.dataManager.property.star >= FROM_STARS;
  }
  protected override _afterShown(): void {
    if (this.dot) this.dot.active = this.isRedDotShouldActive;
  }
  protected override _afterClicked(report?: boolean): void {
    super._afterClicked(report);
    if (!this.dot) return;
    this.dot.active = false;
    visit.done();
    this.dispatchCustomEvent('refresh_red_dot');
  }
}
