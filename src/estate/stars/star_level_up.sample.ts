import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';
import { StarLevelUpPop } from './StarLevelUpPop.ts';

const show =
  (stars: number): Sample =>
  (root) => {
    fillThings();
    const { dataManager } = services;
    const things = dataManager.thingAttrTable.slice(0, 3).map(({ id }) => ({ ID: id, Num: 1 }));
    dataManager.starAwards.push({ StarStage: 3, Thing: things }, { StarStage: 8, Thing: things });
    dataManager.nextStarAward = dataManager.starAwards[1]!;
    dataManager.starStage = 3;
    dataManager.isUserInfoReady = dataManager.isTablesReady = true;
    dataManager.property.setProperty(PropertyType.Star, stars);
    root.getComponent(StarLevelUpPop)!.onInit({});
  };
export default show(6);
export const reached = show(8);
