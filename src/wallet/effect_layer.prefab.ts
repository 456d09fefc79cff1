/*
 * Assembles the effect layer by handing one EffectLayer component the prefabs, skeletons and
 * particles it builds its effects from. Skeletons and particles are listed with names, because
 * FlyEffects looks them up by name and does nothing or returns null when a name isn't there.
 */
import { burst } from '../engine/motion/Particles.ts';
import { make, prefab } from '../engine/prefab.ts';
import { layer } from '../ui/widgets/layer.ts';
import boxReward from './box/box_reward.prefab.ts';
import { EffectLayer } from './EffectLayer.ts';
import jigsawCard from './flights/jigsaw_card.prefab.ts';
import propertyInstance from './flights/property_animation.prefab.ts';
import raiseNumber from './flights/raise_number.prefab.ts';
import { upgradeHigh } from './flights/upgradeHigh.ts';
import rewardItem from './rewards/common_reward_item.prefab.ts';
import rewards from './rewards/common_rewards.prefab.ts';

/**
 * Sparks for the place where a pooled icon lands. FlyEffects asks for them as 'dianji', so the
 * name in the list below must stay the same.
 */
const landing = burst({
  count: 7,
  colors: [0xffe27a, 0xffffff],
  speed: [120, 320],
  life: [0.25, 0.45],
  scale: [0.3, 0.6],
});

/** What is over the popups: rewards, and all that flies. */
export default prefab(() =>
  layer('effect_layer', [
    make(EffectLayer, {
      propertyInstancePrefab: propertyInstance,
      commonRewardPrefab: rewards,
      boxRewardPrefab: boxReward,
      commonRewardItemPrefab: rewardItem,
      raiseNumberAnimationPrefab: raiseNumber,
      jigsawThingCollectPrefab: jigsawCard,
      skeletonDataAssets: [{ name: 'upgrade_high', asset: upgradeHigh }],
      particleAssets: [{ name: 'dianji', frame: 'effect/spark', asset: landing }],
    }),
  ]),
);
