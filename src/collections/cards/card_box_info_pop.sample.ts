import type { Sample } from '../../devtools/page/Sample.ts';
import { GoodsType } from '../../net/schema/enums.ts';
import { CardBoxInfoPop } from './CardBoxInfoPop.ts';
import { sampleCards } from './sampleCards.ts';

const sample: Sample = (root) => {
  sampleCards();
  const GainType = GoodsType.GoodsTypeCrystal;
  root.getComponent(CardBoxInfoPop)!.onInit({ Prop: { ID: 2, ImageID: 2 }, GainType, Price: 60, callback() {} });
};
export default sample;
