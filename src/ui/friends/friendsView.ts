import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';

interface Message {
  readonly type: string;
  readonly [field: string]: unknown;
}

/** Tells the part of the mini-game runtime that draws the player's friends into the game; nothing without the runtime. */
export const postToFriends = (message: Message): void => platform.host?.postToFriends?.(message);

/**
 * Has it draw something for a feature, as far as the player lets friends see each other.
 * @param asks he is asked when he hasn't allowed it yet
 */
export function drawFriends(asks: boolean, feature: Readonly<Record<string, unknown>>, what: Message): void {
  services.socialManager.checkAuthSetting('scope.WxFriendInteraction', asks, asks, (isAllowed) => {
    if (!isAllowed) return;
    postToFriends({ type: 'init', ...feature, myOpenId: platform.storage.get('openid') });
    postToFriends(what);
  });
}
