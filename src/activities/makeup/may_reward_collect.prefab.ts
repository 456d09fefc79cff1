/*
 * Builds the popup in which two rewards drop into two boxes. The popup component gets the Skeleton
 * and the reward items by reference, while the same objects stand in the node tree, so playing the
 * animation moves what the component has filled in.
 */
import '../../engine/frames/activities.gen.ts';
import { clip, on, pop, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { PassportBoxRewardCollectPop } from './PassportBoxRewardCollectPop.ts';

/** what is new falls into its box */
const falls = clip('falls', 1.8, {
  y: [
    [0, 260],
    [0.45, 260],
    [0.7, 0, 'quadIn'],
  ],
  scale: [
    [0, 0],
    [0.2, 1.2, 'backOut'],
    [0.45, 1],
    [0.7, 0.3, 'quadIn'],
    [0.72, 0],
  ],
});
/**
 * The targets are node names, so reward0, reward1 and boxes must match the names given in the tree
 * below.
 */
const moves: SkeletonData = {
  animations: { '2laodong_baoxaing': together(on('reward0', falls), on('reward1', falls), on('boxes', pop(0.3))) },
};

export default prefab(() => {
  // Centres the items over the boxes: i = 0 gives -150 and i = 1 gives 150, the x of box0 and
  // box1.
  const rewardItems = [0, 1].map((i) => smallRewardItem(`reward${i}`, { x: (i - 0.5) * 300, size: [130, 130] }));
  const sk = make(Skeleton, { data: moves });
  return node('may_reward_collect', { size: [700, 600] }, [
    make(PassportBoxRewardCollectPop, { sk, rewardItems }),
    sk,
    node('boxes', {}, [
      node('box0', { x: -150, y: -60, size: [220, 220] }, [picture('hud/blindbox')]),
      node('box1', { x: 150, y: -60, size: [220, 220] }, [picture('hud/packs')]),
    ]),
    ...rewardItems.map((item) => item.node),
  ]);
});
