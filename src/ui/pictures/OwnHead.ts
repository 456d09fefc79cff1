import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { UserInfoResult } from '../../engine/MiniGameHost.ts';
import type { SizeLimitedScaler } from '../SizeLimitedScaler.ts';
import { showAvatar } from '../widgets/showAvatar.ts';
import type { ImageLoader } from './ImageLoader.ts';
import type { PlayerAvatarFrame } from './PlayerAvatarFrame.ts';

/** Keeps the player's own head as others see it: with the picture that he has allowed, in the frame that he wears now. */
export class OwnHead extends BaseComponent {
  static override readonly type = 'ui.OwnHead';
  loader!: ImageLoader;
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
    this.frame.avatarFrameID = userInfo.CurAvatarFrame;
    const show = (avatar = '') => showAvatar(this.loader, this.head, { name: userInfo.Uid, avatar });
    show(this.loader.url);
    services.socialManager.checkAndAuthUserInfoEx(false, (isKnown, result) => {
      if (isKnown && this.isValid) show((result as Partial<UserInfoResult>).userInfo?.avatarUrl);
    });
  }
}
