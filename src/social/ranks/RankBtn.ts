/*
 * Shows the button while there is a ranking of players and opens RankPop on the stored tab. The
 * tab of friends opens directly, the others only after the player has been asked who he is, with
 * friends as the way out if he refuses.
 */
import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { lastTabKey, type RankParam, type RankTab } from './rankTabs.ts';

/** Opens the rankings on the tab that the player saw last. */
export class RankBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.RankBtn';
  override popID: PopupId = PopupId.RANK_POP;

  protected override _afterLoad(): void {
    // RankModule emits this after storing the list, so isOpen is already up to date when the check
    // runs.
    this.onEvent(EVT.GLOBAL_RANK_DATA_UPDATED, () => this.checkShowHide(true));
  }
  protected override _canShow(): boolean {
    return PlatformConfig.RANKING && services.rankModule.isOpen;
  }
  protected override _openPop(): void {
    const open = (param: RankParam) => services.popupManager?.open(PopupId.RANK_POP, { data: { param } });
    // With nothing stored, the regions are the first choice.
    const tab = (platform.storage.get(lastTabKey()) || 'area') as RankTab;
    if (tab === 'friend') open({ tab });
    else
      services.socialManager.checkAndAuthUserInfo((isAllowed, user) =>
        open(isAllowed ? { tab, user: user as RankParam['user'] } : { tab: 'friend' }),
      );
  }
}
