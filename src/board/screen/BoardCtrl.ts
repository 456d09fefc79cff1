import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { ROW_GRID_COUNT } from '../questions/geometry.ts';

/** Lays out the cells of one layer of a board, from the top left. */
export class BoardCtrl extends BaseComponent {
  static override readonly type = 'BoardCtrl';
  /** the first, third ... cell; with seven in a row, the two make a chequered board */
  gridOdd!: Prefab;
  gridEven!: Prefab;
  colOffset = 0;
  rowOffset = 0;
  distance = 0;

  createGrid(index: number): Node {
    const { gridOdd, gridEven, colOffset, rowOffset, distance } = this;
    const cell = (index % 2 === 0 ? gridOdd : gridEven).build();
    cell.name = String(index);
    cell.x = colOffset + (index % ROW_GRID_COUNT) * distance;
    cell.y = rowOffset - Math.floor(index / ROW_GRID_COUNT) * distance;
    return this.node.add(cell);
  }
}
