import { services } from '../core/services.ts';
import type { DeepPartial, ReplyTo, Requests } from './schema/messages.ts';
import type { Question } from './schema/repeats.ts';

const ATTEMPTS = 3;

/**
 * Asks for what a feature can't do without. The answer is taken whenever it comes, over however many lines; the result
 * tells whoever waits whether it came soon.
 */
export async function ask<C extends Question>(
  requestCMD: C,
  requestBody: DeepPartial<Requests[C]>,
  take: (reply: ReplyTo<C>) => unknown,
): Promise<boolean> {
  const options = { requestCMD, requestBody, retryTimes: ATTEMPTS, takeLate: take };
  const [isSuccess, reply] = await services.networkManager.sendReceive(options);
  if (isSuccess) await take(reply);
  return isSuccess;
}
