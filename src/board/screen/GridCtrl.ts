import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';

/** What belongs to a board cell, for the view of the thing that stands on it. */
export class GridCtrl extends BaseComponent {
  static override readonly type = 'GridCtrl';
  /** the cell's effect */
  effNode: Node | null = null;
  /** the mark of a thing that an order asks for */
  underNode: Node | null = null;
}
