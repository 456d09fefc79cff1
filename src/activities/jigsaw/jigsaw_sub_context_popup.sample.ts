import type { Sample } from '../../devtools/page/Sample.ts';
import { JigsawSubContextPopup } from './JigsawSubContextPopup.ts';

const sample: Sample = (root) => root.getComponent(JigsawSubContextPopup)!.onInit({ type: 'send', id: '3', num: 2 });
export default sample;
