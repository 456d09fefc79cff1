import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { sliced } from '../../ui/widgets/panel.ts';

const size = [108, 108] as const;
const cell = (column: number) =>
  node(`cell_${column}`, { size }, [
    node('later', { size, opacity: 80 }, [sliced('ui/cell')]),
    node('bg', { size }, [sliced('ui/cell')]),
    node('add_bg', { size, active: false }, [sliced('ui/cell_add')]),
  ]);

/** Five cells of the bag. */
export default prefab(() =>
  node('bag_row', { size: [580, size[1]] }, [make(Layout, { kind: 'row', gap: 10 }), ...[0, 1, 2, 3, 4].map(cell)]),
);
