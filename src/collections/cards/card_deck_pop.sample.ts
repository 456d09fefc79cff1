import type { Sample } from '../../devtools/page/Sample.ts';
import { CardDeckPop } from './CardDeckPop.ts';
import { sampleCards } from './sampleCards.ts';

const sample: Sample = (root) => {
  sampleCards();
  root.getComponent(CardDeckPop)!.onInit({ cardGroupId: 3 });
};
export default sample;
