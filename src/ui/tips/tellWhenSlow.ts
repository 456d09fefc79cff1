import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';
import { badNetwork } from '../../net/badNetwork.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import { toast } from './toast.ts';

const tellToWait = () => toast(i18nKeys.COMMON_WAIT_CONNECTING_MSG);

/** Waits for an answer, and tells the player when it takes long. */
export async function tellWhenSlow<T>(answer: Promise<T>, whenSlow = tellToWait): Promise<T> {
  const slow = platform.after(badNetwork.slow, whenSlow);
  return answer.finally(() => slow.cancel());
}

/**
 * The same, keeping touches off until it comes or takes long. Whoever asks sees to it that nothing is asked for twice.
 */
export function blockUntilSlow<T>(answer: Promise<T>): Promise<T> {
  const { gm } = services;
  let isBlocking = true;
  const free = () => {
    if (isBlocking) gm.blockInput(false); // later on something else may keep them off
    isBlocking = false;
  };
  gm.blockInput(true);
  const whenSlow = () => {
    tellToWait();
    free();
  };
  return tellWhenSlow(answer, whenSlow).finally(free);
}
