import { prefab } from '../../../engine/prefab.ts';
import { stall } from './stall.ts';

/** A good that is one thing. */
export default prefab(() =>
  stall({
    name: 'shop_stall',
    size: [226, 384] as const,
    cells: [[0, 26]] as const,
    title: { x: 0, y: 154, width: 200 },
    time: { x: 0, y: 118 },
    buy: { x: 0, y: -104, width: 196 },
    seal: { x: -82, y: 58 },
  }),
);
