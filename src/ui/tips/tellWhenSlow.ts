import { dueHere } from '../../core/attention.ts';
import { owe } from '../../core/lateAnswers.ts';
import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';
import { badNetwork } from '../../net/badNetwork.ts';
import type { DeepPartial, ReplyTo, Requests } from '../../net/schema/messages.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import { toast } from './toast.ts';

/** Does something as soon as an answer takes long. */
export function whenSlow<T>(answer: Promise<T>, act: () => void): Promise<T> {
  const slow = platform.after(badNetwork.slow, act);
  return answer.finally(() => slow.cancel());
}

/** Waits for an answer, and tells the player when it takes long, and when he has waited for none. */
export async function tellWhenSlow<T>(answer: Promise<T>): Promise<T> {
  let isTold = false;
  const isDue = dueHere();
  const given = await whenSlow(answer, () => {
    isTold = true;
    owe(answer, isDue);
    toast(i18nKeys.COMMON_WAIT_CONNECTING_MSG);
  });
  // some give whether they succeeded, and the reply
  const isNone = given === null || (Array.isArray(given) && given[0] === false && !given[1]);
  if (isTold && isNone) toast(i18nKeys.COMMON_BAD_NETWORK_AND_RETRY_MSG);
  return given;
}

/** Sends what a tap asks for, and gives the reply. */
export function sendForTap<C extends keyof Requests>(
  command: C,
  body: DeepPartial<Requests[C]>,
): Promise<ReplyTo<C> | null> {
  return tellWhenSlow(services.networkManager.sendAsync(command, body));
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
  return tellWhenSlow(whenSlow(answer, free)).finally(free);
}
