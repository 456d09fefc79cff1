import { Singleton } from '../core/Singleton.ts';

/** What the mini-game runtime offers among friends. */
export class SocialManager extends Singleton<SocialManager>() {
  initialize(): void {}
}
