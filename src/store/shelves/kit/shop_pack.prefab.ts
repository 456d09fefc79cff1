import { prefab } from '../../../engine/prefab.ts';
import { stall } from './stall.ts';

/** A good of several things, such as a gift pack. It also stands alone in a shop. */
export default prefab(() =>
  stall({
    name: 'shop_pack',
    size: [700, 232] as const,
    cells: [-262, -118, 26].map((x) => [x, -18] as const),
    title: { x: -164, y: 80, width: 320, align: 'left' },
    time: { x: 88, y: 80 },
    buy: { x: 222, y: -16, width: 216 },
    seal: { x: 316, y: 84 },
  }),
);
