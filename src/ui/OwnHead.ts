import { BaseComponent } from '../core/BaseComponent.ts';
import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import type { PlayerAvatarFrame } from './PlayerAvatarFrame.ts';
import type { SizeLimitedScaler } from './SizeLimitedScaler.ts';
import { headOf } from './widgets/avatar.ts';

/** Keeps the player's own head as others see it: in the frame that he wears now. */
export class OwnHead extends BaseComponent {
  static override readonly type = 'ui.OwnHead';
  head!: SizeLimitedScaler;
  frame!: PlayerAvatarFrame;

  protected onLoad(): void {
    this.onEvent(EVT.CS_USERINFO_UPDATED, this.refresh);
    this.onEvent(EVT.USER_AVATAR_FRAME_INFO_CHANGED, this.refresh);
    this.refresh();
  }
  private refresh(): void {
    const { userInfo } = services.dataManager;
    if (!userInfo) return;
    this.head.spriteFrame = headOf(userInfo.Uid);
    this.frame.avatarFrameID = userInfo.CurAvatarFrame;
  }
}
