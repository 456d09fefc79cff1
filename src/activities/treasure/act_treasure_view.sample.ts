import type { Sample } from '../../devtools/page/Sample.ts';
import { ActTreasureView } from './ActTreasureView.ts';
import { sampleHunt } from './sampleHunt.ts';

const show =
  (step: number): Sample =>
  (root) => {
    sampleHunt(step);
    const view = root.getComponent(ActTreasureView)!;
    view.onInit();
    view.onOpened();
    view.btnTreasure.node.active = true; // it looked before the hunt was on
  };
export default show(4);
export const begun = show(0);
export const done = show(12);
