import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { UserInfoResult } from '../../engine/MiniGameHost.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import type { PlayerAvatarFrame } from '../../ui/pictures/PlayerAvatarFrame.ts';
import { headOf } from '../../ui/widgets/avatar.ts';

/** Who the player is outside the game: his picture and name there, in a frame that the owner of this view sets. */
export class PlayerInfo extends BaseComponent {
  static override readonly type = 'ex.PlayerInfo';
  /** whether the player has been asked in this run to tell who he is */
  static authTriggered = false;
  imgLoader!: ImageLoader;
  nick!: Label;
  avatarFrame!: PlayerAvatarFrame;

  protected onLoad(): void {
    this.imgLoader.defaultSpriteFrame = headOf(this.uid);
    this.imgLoader.setSpriteFrame(null);
  }
  private get uid(): string {
    return services.dataManager.userInfo?.Uid ?? '';
  }

  /** @param force asks a player who hasn't allowed it, also when he was asked before */
  fetchInfo(force = false): void {
    const asks = force || !PlayerInfo.authTriggered;
    services.socialManager.checkAndAuthUserInfoEx(asks, (isKnown, result) => {
      if (asks) PlayerInfo.authTriggered = true;
      if (!this.isValid) return;
      if (isKnown) this.show(result as Partial<UserInfoResult> | undefined);
      else {
        this.logger.warn('player info fetch failed.');
        this.nick.text = `${i18n.t(i18nKeys.ESTATE_UI_PLAYER)}${this.uid}`;
      }
    });
  }
  private show(result: Partial<UserInfoResult> | undefined): void {
    if (!result?.userInfo) {
      this.logger.error('player info fetch param error.');
      return;
    }
    const { avatarUrl, nickName } = result.userInfo;
    // it is empty for who has no picture there
    if (avatarUrl !== undefined) this.imgLoader.url = avatarUrl;
    else this.logger.error('player info fetch no head.');
    if (nickName) this.nick.text = nickName;
    else this.logger.error('player info fetch no nick name.');
  }
}
