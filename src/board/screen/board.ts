import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { ROW_COUNT, ROW_GRID_COUNT } from '../questions/geometry.ts';
import thingEffPrefab from '../things/thing_eff.prefab.ts';
import { BoardCtrl } from './BoardCtrl.ts';
import { BoardView } from './BoardView.ts';

/** from one cell to the next */
export const CELL = 106;
const RIM = 44;
export const boardSize = [ROW_GRID_COUNT * CELL + RIM, ROW_COUNT * CELL + RIM] as const;
/** where the first cell is, from the middle of the board */
const first = { x: (-(ROW_GRID_COUNT - 1) / 2) * CELL, y: ((ROW_COUNT - 1) / 2) * CELL };
/** the main board has no last cell: the bag stands there */
export const lastCell = { x: -first.x, y: -first.y };

const tile = (frame: FrameName) => prefab(() => node('tile', { size: [CELL - 2, CELL - 2] }, [picture(frame)]));
const bare = prefab(() => node('cell', { size: [CELL, CELL] }));
const thingUnderPrefab = prefab(() =>
  node('order_mark', { size: [CELL - 2, CELL - 2] }, [
    picture('ui/order_mark'),
    make(Animation, { clips: { breathe: breathe(1.6) } }),
  ]),
);

/** A tray of cells: their pictures, the marks of orders, the things, and the effects over them. */
export function boardView(): BoardView {
  const layer = (layerName: string, gridOdd: typeof bare, gridEven: typeof bare) => {
    const made = make(BoardCtrl, { gridOdd, gridEven, colOffset: first.x, rowOffset: first.y, distance: CELL });
    node(layerName, {}, [made]);
    return made;
  };
  const dispCtrl = layer('disp_root', tile('ui/tile_light'), tile('ui/tile_dark'));
  const boardCtrl = layer('board_root', bare, bare);
  const effCtrl = layer('eff_root', bare, bare);
  const underNode = node('under_root', {});
  const made = make(BoardView, { underNode, dispCtrl, boardCtrl, effCtrl, thingUnderPrefab, thingEffPrefab });
  node('board', { size: boardSize }, [made, sliced('ui/tray'), dispCtrl.node, underNode, boardCtrl.node, effCtrl.node]);
  return made;
}
