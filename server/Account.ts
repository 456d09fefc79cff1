import type { CMD } from '../src/net/schema/CMD.ts';
import type { features } from './features.ts';
import type { ServerFeature } from './ServerFeature.ts';

export interface Answer {
  reply: { Head?: { Code?: number } };
  /** what the player is told beside it; missing in answers that an older server kept */
  pushes?: [command: CMD, body: object][];
}
/** An answer that goes out again when the same request comes again. */
export interface GivenAnswer extends Answer {
  command: number;
  /** tells the request from others of its command */
  request: string;
  /** milliseconds since 1970 */
  at: number;
}

/** What the server itself keeps of a player. */
export interface Identity {
  /** its place in the store: a digest of the open id */
  key: string;
  uid: string;
  /** digests of the tokens given out, newest first */
  tokens: string[];
  nativeToken: string;
  /** when the day of the last login began, and whether that login was the first of its day */
  loginDay: number;
  isDayFirstLogin: boolean;
  /** on how many days the player was here, and when the last of them began */
  daysPlayed: number;
  dayPlayed: number;
  answers: GivenAnswer[];
  /** whether the player came by a friend's invitation */
  isInvited: boolean;
}

type StateOf<Features> = Features extends readonly [ServerFeature<infer State>, ...infer Rest]
  ? State & StateOf<Rest>
  : unknown;

/** All that the server knows of a player. It is kept as JSON, so it holds plain values only. */
export type Account = Identity & StateOf<typeof features>;
