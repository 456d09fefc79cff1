import type { Sample } from '../../../devtools/page/Sample.ts';
import { sampleHunt } from '../sampleHunt.ts';
import { ActTreasureAnnouncePop } from './ActTreasureAnnouncePop.ts';

const sample: Sample = (root) => {
  sampleHunt(0);
  root.getComponent(ActTreasureAnnouncePop)!.onBeforeOpen();
};
export default sample;
