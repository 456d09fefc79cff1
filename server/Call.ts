import type { DeepPartial, Replies, ReplyTo, Requests } from '../src/net/schema/messages.ts';
import type { Account } from './Account.ts';
import type { Accounts } from './Accounts.ts';
import type { EventName, Run } from './activities/calendar.ts';

/** What a rule works with beside the request itself. */
export interface Call {
  account: Account;
  /** for what players do to each other; whoever changes another's saves it */
  accounts: Accounts;
  /** milliseconds since 1970 */
  now: number;
  /** from 0 up to 1 */
  random: () => number;
  /** requests that let a player help himself are answered in development only */
  development: boolean;
  /** what developers read of the boards' steps */
  logStep(line: string): void;
  /** the last run of an event that has begun; it may be over */
  runOf(event: EventName): Run | null;
  /** goes out after the reply */
  push<C extends keyof Replies>(command: C, body: DeepPartial<Replies[C]>): void;
}

/** The rule for each command: it answers with the reply's body, or throws a `Refusal`. */
export type Rules = {
  [C in keyof Requests]?: (call: Call, request: Requests[C]) => DeepPartial<Omit<ReplyTo<C>, 'Head'>>;
};
