import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { CardDeckInfoPop } from './CardDeckInfoPop.ts';
import { sampleCards } from './sampleCards.ts';

const sample: Sample = (root) => {
  sampleCards();
  root.getComponent(CardDeckInfoPop)!.onInit({ cardData: services.moduleManager.cardCollectModule.cards.get(106)! });
};
export default sample;
