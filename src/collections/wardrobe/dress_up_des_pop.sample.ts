import type { Sample } from '../../devtools/page/Sample.ts';
import { DressUpDesPop } from './DressUpDesPop.ts';
import { sampleSuits } from './sampleSuits.ts';

const sample: Sample = (root) => {
  sampleSuits();
  root.getComponent(DressUpDesPop)!.onInit({ id: 13 });
};
export default sample;
