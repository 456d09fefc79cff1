import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import effectLayer from '../effect_layer.prefab.ts';
import { fillThings } from '../rewards/sampleRewards.ts';
import { BoxReward } from './BoxReward.ts';

/** The chest opens over and over; a tap sends what is in it away. */
const sample: Sample = (root) => {
  fillThings();
  root.parent!.add(effectLayer.build());
  const names = services.dataManager.thingAttrTable.slice(0, 3).map(({ id }) => services.dataManager.getThingName(id));
  const open = async () => {
    const box = root.getComponent(BoxReward)!;
    await box.playBoxRewardAnimation(names, { x: 0, y: -600 });
    await box.playAppearAnimationAsync();
    open();
  };
  open();
};
export default sample;
