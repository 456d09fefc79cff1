/*
 * Lights two red dots on the tabs: one while newAvatarFrames isn't empty, the other while
 * petSkinRedDotNum is above 0. Both are set on load and again whenever the pet's count changes.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { TabViewNew } from '../../ui/buttons/TabViewNew.ts';

/** The tabs of what the player can dress: his frames and his pet. */
export class PersonalSettingTabView extends TabViewNew {
  static override readonly type = 'ui.PersonalSettingTabView';
  petTabRedDot!: Node;
  avatarTabRedDot!: Node;

  protected override onLoad(): void {
    super.onLoad();
    this.onEvent(EVT.PET_SKIN_REDDOT_NUM_CHANGED, this.showDots);
    this.showDots();
  }
  private showDots(): void {
    this.avatarTabRedDot.active = services.dataManager.newAvatarFrames.size > 0;
    // Without a pet module the count reads as 0 and the dot stays off.
    this.petTabRedDot.active = (services.petModule?.petSkinRedDotNum ?? 0) > 0;
  }
}
