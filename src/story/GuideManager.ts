/** The hints for a player who does nothing; it lives in the game scene. */
export interface GuideManager {
  /** the stars at which the list of hints must be made anew */
  readonly starRequire: number;
  setGuideInfo(): void;
  /** Hides the finger. */
  _setFinger(): void;
  /** Forgets a hinted pair that can't be merged any more. */
  reSetMerge(): void;
}
