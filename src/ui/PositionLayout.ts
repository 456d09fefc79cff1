import { BaseComponent } from '../core/BaseComponent.ts';
import type { Point } from '../engine/math.ts';
import type { Node } from '../engine/Node.ts';

export interface NamedUITransformPlaceHolder {
  name: string;
  posHolder: { placeHolderPos: Point };
}

/** Places for what is made at run time, each by its name. */
export class PositionLayout extends BaseComponent {
  static override readonly type = 'ui.PositionLayout';
  /** whose space the places are in */
  parentNode: Node | null = null;
  positions: readonly NamedUITransformPlaceHolder[] = [];
}
