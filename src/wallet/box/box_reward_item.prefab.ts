/*
 * Builds the node for one reward out of the box: a picture with turning rays and a pulsing glow
 * behind it. The light is a small skeleton made from two pictures, whose animation runs without
 * end.
 */
import { endless, glow, on, spin, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { BoxRewardItem } from './BoxRewardItem.ts';

const light: SkeletonData = {
  parts: () => [
    node('rays', { size: [300, 300], opacity: 130 }, [picture('reward/rays')]),
    node('glow', { size: [280, 280] }, [picture('reward/glow')]),
  ],
  animations: { shine: endless(together(on('rays', spin(14)), on('glow', glow(1.6, 0.7)))) },
};

export default prefab(() => {
  // The skeleton and the scaler are made first because the same two objects go into the
  // component's fields and into the child nodes.
  const skeleton = make(Skeleton, { data: light, animation: 'shine' });
  const slsImage = make(SizeLimitedScaler);
  return node('reward', {}, [
    make(BoxRewardItem, { skeleton, slsImage }),
    node('light', {}, [skeleton]),
    node('picture', {}, [make(Sprite), slsImage]),
  ]);
});
