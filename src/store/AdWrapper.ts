import type { AdvertType } from '../net/schema/enums.ts';

/** A rewarded video that the player can watch now. */
export interface AdWrapper {
  readonly data: {
    readonly item: { readonly Type: AdvertType };
    /** the longest cool-down that it ends, in seconds; -1 for any */
    readonly misc: { readonly CoolDownCeiling: number };
  } | null;
  /** Plays it, or uses a ticket, and claims what it brings. Takes one value at most; tells whether it was claimed. */
  playRewardedAdvertAndClaimAsync(
    value: { BubbleValue: number } | { UnlockValue: number } | { CoolDownSec: number },
  ): Promise<boolean>;
}
