/*
 * Gets the player's details through a button of the runtime laid exactly over the popup's own. The
 * answer is kept in resultData from the start as a refusal, and a tap on the laid button replaces
 * it before the popup closes. The laid button isn't part of the node tree, so closing must destroy
 * it.
 */
import type { Label } from '../../engine/Label.ts';
import type { LaidButton, UserInfoResult } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { type UserInfoAnswer, userInfoOptions } from './authorization.ts';
import { screenRect } from './screenRect.ts';

/** Asks for the player's name and picture. Only a button of the runtime may do so; it lies unseen over the popup's. */
export class AuthRequestPop extends BasePop {
  static override readonly type = 'game.AuthRequestPop';
  contentTxt!: Label;
  authButton!: Button;
  private cover: LaidButton<UserInfoResult> | null = null;

  override onOpened(): void {
    // Closing by any way other than the tap leaves this answer standing.
    this.leave([false, 'reject']);
    const { host } = platform;
    if (!host?.createUserInfoButton) return;
    // Measured once the popup is open, from where the button then lies on the screen.
    const style = { ...screenRect(host, this.authButton.node), backgroundColor: '#00000000' };
    this.cover = host.createUserInfoButton({ ...userInfoOptions, type: 'text', text: '', style });
    this.cover.show();
    this.cover.onTap((result) => {
      // The answer must be in place before close, since whoever opened the popup receives it then.
      this.leave([true, result]);
      this.close();
    });
  }
  override onBeforeClose(): void {
    this.cover?.destroy();
    this.cover = null;
  }
  private leave(answer: UserInfoAnswer): void {
    this.resultData = answer;
  }
}
