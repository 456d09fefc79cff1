import { Animation } from '../../engine/motion/Animation.ts';
import { pop } from '../../engine/motion/clips.ts';
import { glitter, Particles } from '../../engine/motion/Particles.ts';
import { Trail } from '../../engine/motion/Trail.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { PropertyAnimationInstance } from './PropertyAnimationInstance.ts';

/** A currency icon in flight. */
export default prefab(() => {
  const pathParticle = make(Particles, {
    data: glitter({ colors: [0xffe27a, 0xffffff] }),
    frame: 'effect/spark',
    playOnLoad: false,
  });
  const motionStreak = make(Trail, { frame: 'effect/glow', glows: true, color: 0xffe08a, scale: 0.35 });
  const rendererImage = make(SizeLimitedScaler, { limitedWidth: 64, limitedHeight: 64 });
  const animation = make(Animation, { clips: { appear: pop(0.25) } });
  return node('property_animation', {}, [
    make(PropertyAnimationInstance, { pathParticle, rendererImage, animation, motionStreak }),
    node('streak', {}, [motionStreak]),
    node('sparks', {}, [pathParticle]),
    node('body', {}, [animation, node('image', {}, [make(Sprite), rendererImage])]),
  ]);
});
