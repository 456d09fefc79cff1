import type { Grid, ThingPos } from '../../src/net/schema/gen/gamesrv.ts';

/** One of a player's boards, cell by cell. */
export interface Board {
  cells: Grid[];
  /** kinds that wait in the gift queue */
  gifts: number[];
  /** Unix seconds until which producing costs no power */
  infinitePowerUntil: number;
}

export interface BoardState {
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
  /** how many producers of each level were ever merged */
  producersMerged: Record<number, number>;
  /** the kind that was merged last, as long as that may still drop something; else 0 */
  merged: number;

  /** the last board step taken, and whether steps wait for a continue step after one was refused */
  nonce: number;
  stepsPaused: boolean;
}
