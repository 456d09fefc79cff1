import type { Point } from '../engine/math.ts';
import type { Node } from '../engine/Node.ts';

/** A single place in the space of a node. */
export class UITransformPlaceHolder {
  placeHolderPos: Point = { x: 4, y: 4 };
  parentNode: Node | null = null;

  constructor(fields: Partial<UITransformPlaceHolder> = {}) {
    Object.assign(this, fields);
  }
}
