import type { Sample } from '../../devtools/page/Sample.ts';
import { JigsawPop } from './JigsawPop.ts';
import { sampleJigsaw } from './sampleJigsaw.ts';

const ALL = [1, 2, 3, 4, 5, 6, 7, 8, 9];
const show =
  (...jigsaw: Parameters<typeof sampleJigsaw>): Sample =>
  async (root) => {
    await sampleJigsaw(...jigsaw);
    root.getComponent(JigsawPop)!.onInit();
  };

export default show(1, [1, 3, 5, 6, 8], { 2: 1, 3: 2, 5: 1, 9: 1 });
export const finished = show(2, ALL, { 4: 1 });
export const lanterns = show(3, ALL.slice(0, 8), { 9: 1 });
export const snow = show(4, [], { 1: 1, 4: 3 });
export const waits = show(1, ALL, { 4: 1 }, 1);
