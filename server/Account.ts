import type { Grid, ThingPos, UserEstateInfo } from '../src/net/schema/gen/gamesrv.ts';

/** One of a player's boards, cell by cell. */
export interface Board {
  cells: Grid[];
  /** kinds that wait in the gift queue */
  gifts: number[];
  /** Unix seconds until which producing costs no power */
  infinitePowerUntil: number;
  /** an activity's points */
  score: number;
}

/** An answer that goes out again when the same request comes again. */
export interface GivenAnswer {
  command: number;
  /** the request's body, as base64 */
  request: string;
  reply: object;
  /** milliseconds since 1970 */
  at: number;
}

/** All that the server knows of a player. It is kept as JSON, so it holds plain values only. */
export interface Account {
  /** its place in the store: a digest of the open id */
  key: string;
  uid: string;
  /** digests of the tokens given out, newest first */
  tokens: string[];
  nativeToken: string;
  /** the day of the last login, and whether that login was the first of its day */
  loginDay: string;
  isDayFirstLogin: boolean;

  /** amounts by `PropertyType` */
  wallet: Record<number, number>;
  /** when the next point of power began to grow, in milliseconds; 0 while power is at its limit */
  powerSince: number;

  /** by `BOARD_ID` */
  boards: Record<number, Board>;
  bag: Grid[];
  bagExtensionsBought: number;
  /** scripted products by the producer's category */
  scripted: Record<number, ThingPos[]>;
  /** the collection book: `ThingManualUnlockStatus` by kind */
  manual: Record<number, number>;
  /** what was sold last, whole, until it is bought back */
  sold: Grid | null;
  freeRestores: number;

  /** the last board step taken, and whether steps wait for a continue step after one was refused */
  nonce: number;
  stepsPaused: boolean;

  estate: UserEstateInfo;
  starStage: number;
  guides: Record<number, boolean>;
  answers: GivenAnswer[];
}
