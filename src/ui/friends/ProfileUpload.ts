import { services } from '../../core/services.ts';
import type { UserInfoResult } from '../../engine/MiniGameHost.ts';

/** Tells others who the player is before a view of rankings loads them; once that has failed, not again. */
export class ProfileUpload {
  private last: Promise<boolean> | null = null;
  private isEnded = false;

  async send(user: UserInfoResult | null | undefined): Promise<void> {
    if (!user) return;
    if (!this.last || (this.isEnded && (await this.last))) {
      this.isEnded = false;
      this.last = services.rankModule.updateUserInfo(user).finally(() => {
        this.isEnded = true;
      });
    }
    await this.last;
  }
}
