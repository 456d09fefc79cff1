/*
 * Shows the player's id and worn frame, with a red dot for news, and opens the frame popup from
 * two buttons. Both events and the start lead to the same refresh, which reads the current state
 * from the services, so the events needn't carry any data.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { PlayerInfo } from './PlayerInfo.ts';

/** The player's own card, the way to his frames and pets. */
export class SettingSelfInfoView extends BaseComponent {
  static override readonly type = 'SettingSelfInfoView';
  payerInfo!: PlayerInfo;
  btnEdit!: ButtonFixed;
  /** over the picture */
  btnAvatar!: ButtonFixed;
  redDot!: Node;
  id!: Label;

  protected onLoad(): void {
    this.redDot.active = false;
    for (const { node } of [this.btnEdit, this.btnAvatar]) {
      node.on('click', () => services.popupManager?.open(PopupId.AVATAR_FRAME_SETTING_POP));
      // Where the platform has no avatar frames, both ways into the popup are hidden.
      node.active = PlatformConfig.AVATAR_FRAME;
    }
    this.onEvent(EVT.USER_AVATAR_FRAME_INFO_CHANGED, this.refresh);
    this.onEvent(EVT.PET_SKIN_REDDOT_NUM_CHANGED, this.refresh);
  }
  override start(): void {
    this.refresh();
  }
  private refresh(): void {
    const { dataManager, petModule } = services;
    // One dot stands for new frames and pet skins alike; without a pet module the skins count as
    // 0.
    this.redDot.active = dataManager.newAvatarFrames.size > 0 || (petModule?.petSkinRedDotNum ?? 0) > 0;
    const { userInfo } = dataManager;
    // Until the user info is there, the frame and id keep what they show, while the dot is already
    // up to date.
    if (!userInfo) return;
    this.payerInfo.avatarFrame.avatarFrameID = userInfo.CurAvatarFrame;
    this.id.text = `${userInfo.Uid}`;
  }
}
