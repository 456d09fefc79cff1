import { createHash } from 'node:crypto';
import { CMD } from '../src/net/schema/CMD.ts';
import type { Packet } from '../src/net/schema/gen/packet.ts';
import { happensOnce } from '../src/net/schema/repeats.ts';
import type { Account, Answer, GivenAnswer } from './Account.ts';

// A client that missed a reply asks again, and must not be paid twice.

/** Orders, claims and purchases that name what they bring. They come with a new number, so their bytes must tell. */
const RETRIED = new Set<CMD>([
  CMD.CMD_GET_STAR_REWARD_REQ,
  CMD.CMD_SUBMIT_ORDER_REQ,
  CMD.CMD_NEW_SUBMIT_ORDER_REQ,
  CMD.CMD_SUBMIT_ACT_TREASURE_ORDER_REQ,
  CMD.CMD_GET_ACT_TREASURE_SCORE_REWARD_REQ,
  CMD.CMD_BINGO_CLAIM_LEVEL_REWARD_REQ,
  CMD.CMD_SEND_FRAGMENT_REQ,
]);
const RETRY_TIME = 30_000; // milliseconds
/** answers, of which a client can have missed only the last few */
const KEPT = 200;

/** What tells a request from others of its command: its number in the client's run, or a digest of what it asks for. */
const nameOf = ({ Head, Body }: Packet) =>
  RETRIED.has(Head!.Cmd) ? createHash('sha256').update(Body).digest('base64') : String(Head!.Seq);

export function findAnswer(account: Account, packet: Packet, now: number): GivenAnswer | undefined {
  const { Cmd } = packet.Head!;
  const name = nameOf(packet);
  return account.answers.find(
    ({ command, request, at }) =>
      command === Cmd && request === name && (!RETRIED.has(Cmd) || Math.abs(now - at) <= RETRY_TIME),
  );
}

/** Keeps the last answers until the client starts anew, when it counts its requests from 1 again. */
export function keepAnswer(account: Account, packet: Packet, answer: Answer, now: number) {
  const { Cmd } = packet.Head!;
  const isDone = RETRIED.has(Cmd) && !answer.reply.Head?.Code; // one that was refused may be tried again
  if (!isDone && !happensOnce(Cmd)) return;
  account.answers.push({ command: Cmd, request: nameOf(packet), ...answer, at: now });
  if (account.answers.length > KEPT) account.answers.shift();
}
