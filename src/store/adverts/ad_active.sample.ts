import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { AdvertType, PropertyType } from '../../net/schema/enums.ts';
import { GetAdvertCollectionInfoRsp, UniProp } from '../../net/schema/gen/gamesrv.ts';
import { AdActivePop } from './AdActivePop.ts';
import { fillAdverts } from './sampleAdverts.ts';

const STEPS = [
  [3, PropertyType.Gold, 50],
  [6, PropertyType.Power, 40],
  [10, PropertyType.Diamond, 20],
] as const;

/** One step was claimed, the next one waits for that, the last one for more adverts. */
const sample: Sample = (root) => {
  fillAdverts();
  const { adActiveModule } = services;
  const rewards = STEPS.map(([Count, ID, Num], i) => ({ Level: i + 1, Count, Reward: reward(ID, Num) }));
  adActiveModule.AdvertCollections.splice(0, STEPS.length, ...rewards);
  const Sort = Array.from({ length: AdvertType.AdvertTypeShopSpecial }, (_, i) => i + 1);
  adActiveModule.adActives = GetAdvertCollectionInfoRsp.create({
    IsOpen: true,
    LeftSec: 40_000,
    Count: 7,
    Claimed: [1],
    Sort,
  });
  root.getComponent(AdActivePop)!.onBeforeOpen();
};
const reward = (ID: PropertyType, Num: number) => UniProp.fromPartial({ Type: 1, ID, Num });
export default sample;
