import { Singleton } from '../../core/Singleton.ts';
import { platform } from '../../engine/platform.ts';

const FROM_MESSAGE = 1014;

/** The messages to which a player of the mini-game can subscribe. */
export class SubscribeManager extends Singleton<SubscribeManager>() {
  initialize(): void {}

  /** Whether the game was opened from such a message. Outside the mini-game the answer is always yes. */
  get isEnterFromMsg(): boolean {
    return !platform.host || platform.host.launchOptions?.scene === FROM_MESSAGE;
  }
}
