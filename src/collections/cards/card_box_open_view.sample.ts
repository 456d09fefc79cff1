import type { Sample } from '../../devtools/page/Sample.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import { CardBoxOpenView } from './CardBoxOpenView.ts';
import { sampleCards } from './sampleCards.ts';

const boxOf = (image: number, ...cards: number[]) => ({
  Type: UniPropType.UniPropTypeBox,
  ID: image,
  Num: 1,
  ImageID: image,
  Cards: cards.map((ID, i) => ({ Type: UniPropType.UniPropTypeCard, ID, Num: 1, ImageID: 0, AwardStar: i % 2 })),
});

/** Three boxes, with a tap between them. */
const sample: Sample = (root) => {
  sampleCards();
  const boxDatas = [boxOf(4, 101, 209, 305, 408, 507), boxOf(1, 102, 203), boxOf(3, 601, 702, 805, 909)];
  root.getComponent(CardBoxOpenView)!.onInit({ boxDatas });
};
export default sample;
