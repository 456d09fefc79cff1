import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { GrowFundRewardsConfig } from '../../net/schema/gen/config.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';
import { GrowthFundPop } from './GrowthFundPop.ts';

/** Four levels are reached, and two of them claimed. */
const sample: Sample = (root) => {
  fillThings();
  const { growthFundModule } = services.moduleManager;
  services.dataManager.property.setProperty(PropertyType.Star, 21);
  for (let Level = 1; Level <= 9; Level++) {
    const Rewards = [
      { Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Diamond, Num: 40 * Level },
      { Type: UniPropType.UniPropTypeThing, ID: 602, Num: 1 },
    ];
    growthFundModule.levels.set(Level, GrowFundRewardsConfig.fromPartial({ Level, StarStage: 5 * Level, Rewards }));
  }
  Object.assign(growthFundModule, { claimedLevels: [1, 2], giftPackActive: true, isFinishOpen: true });
  root.getComponent(GrowthFundPop)!.onBeforeOpen();
};
export default sample;
