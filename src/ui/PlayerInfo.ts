import { BaseComponent } from '../core/BaseComponent.ts';
import { services } from '../core/services.ts';
import type { Label } from '../engine/Label.ts';
import { i18n } from './i18n/i18n.ts';
import { i18nKeys } from './i18n/i18nKeys.ts';
import type { PlayerAvatarFrame } from './PlayerAvatarFrame.ts';

/** Who the player is: picture, frame and name. */
export class PlayerInfo extends BaseComponent {
  static override readonly type = 'ex.PlayerInfo';
  nick!: Label;
  avatarFrame!: PlayerAvatarFrame;

  /** @param _force whether the player may be asked again for his name elsewhere */
  fetchInfo(_force = false): void {
    const { Uid = '', CurAvatarFrame = 0 } = services.dataManager.userInfo ?? {};
    this.nick.text = `${i18n.t(i18nKeys.ESTATE_UI_PLAYER)}${Uid}`;
    this.avatarFrame.avatarFrameID = CurAvatarFrame;
  }
}
