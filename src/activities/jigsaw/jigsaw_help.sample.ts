import type { Sample } from '../../devtools/page/Sample.ts';
import { JigsawHelpPop } from './JigsawHelpPop.ts';
import { sampleJigsaw } from './sampleJigsaw.ts';

const show =
  (count: number): Sample =>
  async (root) => {
    await sampleJigsaw(1, [], { 3: count });
    root.getComponent(JigsawHelpPop)!.onInit({ openId: 'somebody', itemId: '3', requestId: '1' });
  };
export default show(2);
export const none = show(0);
