import type { E_Guide } from '../board/E_Guide.ts';
import type { Point } from '../engine/math.ts';
import type { Node } from '../engine/Node.ts';
import type { UserGuidesType } from '../net/schema/enums.ts';

/** The hints for a player who does nothing; it lives in the game scene. */
export interface GuideManager {
  /** the stars at which the list of hints must be made anew */
  readonly starRequire: number;
  setGuideInfo(): void;
  /** Begins a short lesson that comes once. */
  checkOnceGuide(lesson: UserGuidesType): void;
  /** Enters the target of a hint. */
  addGuideNode(hint: E_Guide, node: Node): void;
  /** the hint that is shown */
  curGuideType: E_Guide;
  /** carries the finger where it points at a place of the world */
  readonly maskBtn: Node;
  /** Shows the finger on a node, or hides it when none is given. */
  _setFinger(node?: Node, at?: Point): void;
  /** Ends the hint of a pair that could be merged. */
  stopMergeTween(): void;
  /** Forgets a hinted pair that can't be merged any more. */
  reSetMerge(): void;
}
