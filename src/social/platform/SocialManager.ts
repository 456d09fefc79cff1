import { Singleton } from '../core/Singleton.ts';
import { platform } from '../engine/platform.ts';

/** What the mini-game runtime offers among friends. */
export class SocialManager extends Singleton<SocialManager>() {
  initialize(): void {}

  /** Lets the player share something of the game; only the runtime can. */
  shareAppMessage(_kind: string): void {}

  /** Tells whether the player allows something, and asks for it; without the runtime everything is allowed. */
  checkAuthSetting(scope: string, asks: boolean, offersSettings: boolean, answer: (isGranted: boolean) => void): void {
    const { host } = platform;
    if (host?.authorize) host.authorize(scope, { asks, offersSettings }).then(answer, () => answer(false));
    else answer(!host);
  }
}
