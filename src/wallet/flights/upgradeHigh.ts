import { clip, on, together } from '../../engine/motion/clips.ts';
import { burst, Particles } from '../../engine/motion/Particles.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';

const dust = burst({
  count: 16,
  colors: [0xfff6dc, 0xe8d5b5],
  speed: [160, 420],
  life: [0.5, 0.9],
  scale: [0.9, 1.7],
});
const sparks = burst({
  count: 26,
  colors: [0xffe27a, 0xffffff, 0xff9ecb],
  speed: [260, 760],
  life: [0.6, 1.2],
  scale: [0.4, 0.9],
});

const swell = (from: number, to: number, length: number) =>
  clip('swell', length, {
    scale: [
      [0, from],
      [1, to, 'quadOut'],
    ],
    opacity: [
      [0, 1],
      [0.5, 0.8, 'linear'],
      [1, 0, 'linear'],
    ],
  });

/** A building lands in light, dust and sparks. */
export const upgradeHigh: SkeletonData = {
  animations: {
    animation: together(on('rays', swell(1, 3.2, 1.3)), on('glow', swell(3, 8, 0.8)), on('ring', swell(0.5, 4, 0.7))),
  },
  parts: () => [
    node('rays', {}, [picture('effect/rays')]),
    node('glow', {}, [picture('effect/glow')]),
    node('ring', {}, [picture('effect/ring')]),
    node('dust', { y: -60 }, [make(Particles, { data: dust, frame: 'effect/puff' })]),
    node('sparks', {}, [make(Particles, { data: sparks, frame: 'effect/spark' })]),
  ],
};
