import type { UniProp } from '../../net/schema/gen/gamesrv.ts';

export enum FloatGiftStatus {
  UNINITIALIZED,
  /** the gift can be caught */
  ACTIVATED,
  /** it comes back later */
  DEACTIVATED,
  /** the day's gifts are claimed */
  FINISH,
}

/** When the floating gift comes and what it brings. Times are seconds of the server's clock. */
export class FloatGiftData {
  initialized = false;
  endTime = 0;
  nextStartTime = 0;
  status = FloatGiftStatus.UNINITIALIZED;
  claimedTimes = 0;
  claimLimit = 0;
  isMothlyVIP = false;
  displaySec = 0;
  pullInterval = 0;
  rewards: readonly UniProp[] = [];
  vipRewards: readonly UniProp[] = [];
}
