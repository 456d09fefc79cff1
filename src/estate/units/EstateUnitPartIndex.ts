import { Component } from '../../engine/Component.ts';
import type { Point } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';

export interface PartItem {
  readonly target: Node | null;
  /** about which point of its rectangle it grows */
  readonly anchorPoint?: Point;
  /** in seconds from the start of all */
  readonly delay?: number;
}

/** The order in which the pieces of its node pop up, where it isn't that of the tree. */
export class EstateUnitPartIndex extends Component {
  static override readonly type = 'estate.EstateUnitPartIndex';
  sequence: readonly PartItem[] = [];
}
