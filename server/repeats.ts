import { CMD } from '../src/net/schema/CMD.ts';
import type { Account } from './Account.ts';

/** Orders, and claims and purchases that name what they bring: a client that missed the reply asks again and must not be paid twice. */
const REPEATED = new Set<CMD>([
  CMD.CMD_GET_STAR_REWARD_REQ,
  CMD.CMD_GET_NEW_CHAPTER_REWARD_REQ,
  CMD.CMD_GET_SKIN_COLLECTION_REWARD_REQ,
  CMD.CMD_UPDATE_ESTATE_SKIN_REQ,
  CMD.CMD_SUBMIT_ORDER_REQ,
  CMD.CMD_NEW_SUBMIT_ORDER_REQ,
  CMD.CMD_COMPLETE_PASS_ORDER_REQ,
  CMD.CMD_SUBMIT_ACT_TREASURE_ORDER_REQ,
  CMD.CMD_USE_JIGSAW_PIECE_REQ,
]);
const KEPT = 30_000; // milliseconds

const text = (body: Uint8Array) => Buffer.from(body).toString('base64');

export function findAnswer(account: Account, command: CMD, body: Uint8Array, now: number): object | undefined {
  if (!REPEATED.has(command)) return;
  account.answers = account.answers.filter(({ at }) => now - at <= KEPT);
  const request = text(body);
  return account.answers.find((answer) => answer.command === command && answer.request === request)?.reply;
}

export function keepAnswer(account: Account, command: CMD, body: Uint8Array, reply: object, now: number) {
  if (REPEATED.has(command)) account.answers.push({ command, request: text(body), reply, at: now });
}
