import type { E_Guide } from '../board/E_Guide.ts';
import type { Node } from '../engine/Node.ts';

/** The hints for a player who does nothing; it lives in the game scene. */
export interface GuideManager {
  /** the stars at which the list of hints must be made anew */
  readonly starRequire: number;
  setGuideInfo(): void;
  /** Enters the target of a hint. */
  addGuideNode(hint: E_Guide, node: Node): void;
  /** Hides the finger. */
  _setFinger(): void;
  /** Ends the hint of a pair that could be merged. */
  stopMergeTween(): void;
  /** Forgets a hinted pair that can't be merged any more. */
  reSetMerge(): void;
}
