import '../../engine/frames/rewards.gen.ts';
import { breathe, on } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { BoxRewardItem } from './BoxRewardItem.ts';

const glow = {
  animations: { animation: on('glow', breathe(2, 1.15)) },
  parts: () => [node('glow', { size: [300, 300] }, [picture('reward/glow')])],
};

export default prefab(() => {
  const skeleton = make(Skeleton, { data: glow, animation: 'animation' });
  const slsImage = make(SizeLimitedScaler);
  return node('box_reward_item', {}, [
    make(BoxRewardItem, { skeleton, slsImage }),
    node('back', {}, [skeleton]),
    node('image', {}, [make(Sprite), slsImage]),
  ]);
});
