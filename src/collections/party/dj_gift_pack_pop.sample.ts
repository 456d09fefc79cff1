import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { UniProp as Prop } from '../../net/schema/gen/config.ts';
import { samplePack } from '../../store/offers/samplePacks.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';
import { sampleSuits } from '../wardrobe/sampleSuits.ts';
import { DjGiftPackPop } from './DjGiftPackPop.ts';

const sample: Sample = (root) => {
  fillThings();
  sampleSuits();
  const UniProp = [
    { Type: UniPropType.UniPropDressSuit, ID: 13, Num: 1 },
    { Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Diamond, Num: 150 },
    { Type: UniPropType.UniPropTypeThing, ID: 605, Num: 1 },
  ].map((prop) => Prop.fromPartial(prop));
  services.djModule.giftPackId = 9;
  services.giftPackManager.giftPacks.set(9, samplePack(9, { Price: 12, Label: '5', UniProp }));
  root.getComponent(DjGiftPackPop)!.onBeforeOpen();
};
export default sample;
