import type { Sample } from '../../devtools/page/Sample.ts';
import { CardCollectionPop } from './CardCollectionPop.ts';
import { sampleCards } from './sampleCards.ts';

const sample: Sample = (root) => {
  sampleCards();
  root.getComponent(CardCollectionPop)!.onInit();
};
export default sample;
