import type { CMD } from '../src/net/schema/CMD.ts';
import type { DeepPartial, Replies, Requests } from '../src/net/schema/messages.ts';
import type { Account } from './Account.ts';

/** What a rule works with beside the request itself. */
export interface Call {
  account: Account;
  /** milliseconds since 1970 */
  now: number;
  /** from 0 up to 1 */
  random: () => number;
  /** requests that let a player help himself are answered in development only */
  development: boolean;
  /** goes out after the reply */
  push<C extends keyof Replies>(command: C, body: DeepPartial<Replies[C]>): void;
}

type Plus1 = {
  [Name in keyof typeof CMD]: Name extends `${infer Stem}_REQ`
    ? `${Stem}_RSP` extends keyof typeof CMD
      ? [(typeof CMD)[Name], (typeof CMD)[`${Stem}_RSP`]]
      : never
    : never;
}[keyof typeof CMD];
type ReplyTo<C> = Extract<Plus1, [C, unknown]>[1];

/** The rule for each command: it answers with the reply's body, or throws a `Refusal`. */
export type Rules = {
  [C in keyof Requests]?: (
    call: Call,
    request: Requests[C],
  ) => ReplyTo<C> extends keyof Replies ? DeepPartial<Omit<Replies[ReplyTo<C>], 'Head'>> : object;
};
