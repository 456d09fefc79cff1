import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Prefab } from '../../engine/prefab.ts';

/** Holds two pictures of a board for scenes that show them. */
export class ChessboardDisp extends BaseComponent {
  static override readonly type = 'merge.ChessboardDisp';
  hatModel: Prefab | null = null;
  maskModel: Prefab | null = null;
}
