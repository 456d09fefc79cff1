import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { BoardData } from '../BoardData.ts';
import type { BoardCtrl } from './BoardCtrl.ts';
import { GridCtrl } from './GridCtrl.ts';

/** The cells of one board: their backgrounds, the marks of orders, the cells that hold the things, and their effects. */
export class BoardView extends BaseComponent {
  static override readonly type = 'BoardView';
  /** holds the marks of orders */
  underNode!: Node;
  dispCtrl!: BoardCtrl;
  boardCtrl!: BoardCtrl;
  effCtrl!: BoardCtrl;
  thingUnderPrefab!: Prefab;
  thingEffPrefab!: Prefab;
  private readonly cells: Node[] = [];

  /** Makes the cells; they are made once. */
  init(count: number): void {
    if (this.cells.length) return;
    for (let i = 0; i < count; i++) this.createCell(i);
  }
  private createCell(index: number): void {
    this.dispCtrl.createGrid(index);
    const cell = this.boardCtrl.createGrid(index);
    this.cells.push(cell);
    const effNode = this.effCtrl.createGrid(index).add(this.thingEffPrefab.build());
    const underNode = this.thingUnderPrefab.build();
    underNode.active = false;
    this.underNode.add(underNode).worldPosition = cell.worldPosition;
    cell.addComponent(GridCtrl, { effNode, underNode });
  }

  getGridCtrlByIndex(index: number): Node | undefined {
    const cell = this.cells[index];
    if (!cell)
      this.logger.error('getGridCtrlByIndex error. index out of range. index', index, ' count:', this.cells.length);
    return cell;
  }

  /** Gives each cell of a board its node, where the things of the cell are shown. */
  bind(board: BoardData): void {
    this.init(board.gridCount);
    for (const grid of board.gridsOnBoard) grid.gridCtrl = this.getGridCtrlByIndex(grid.index) ?? null;
  }
}
