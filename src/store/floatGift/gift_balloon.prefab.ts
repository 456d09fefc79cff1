/*
 * Builds a gift hanging from a balloon, with a pill for a countdown, a close button and a burst of
 * rays. Two skeletons carry the motion, one for the gift and one for the rays. Clips reach their
 * nodes by path, such as 'gift/box', so the names and nesting in parts have to match them.
 */
import '../../engine/frames/store.gen.ts';
import type { Clip, Key } from '../../engine/motion/Clip.ts';
import { clip, on, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';

const ease = 'sineInOut';
/**
 * Spreads 2 * times + 1 keys evenly over the clip, as shares from 0 to 1: with times 3 there are
 * seven, a sixth apart. times must be at least 1, since 0 would divide by zero.
 */
const sway = (degrees: number, times: number): Key[] =>
  Array.from({ length: 2 * times + 1 }, (_, i) => [i / (2 * times), i % 2 ? degrees : i % 4 ? -degrees : 0, ease]);
/**
 * The box gets the opposite angle with the same timing, which cancels the turn it inherits, so it
 * stays upright while the balloon tilts.
 */
const swinging = (name: string, seconds: number, degrees: number, times: number): Clip =>
  together(
    clip(name, seconds, { angle: sway(degrees, times) }),
    on('gift/box', clip(name, seconds, { angle: sway(-degrees, times) })),
  );

/**
 * Width and height move against each other, 1.15 by 0.85 and then 0.94 by 1.08, so the area stays
 * close to 1. Both end at 1, where they began.
 */
const hop = clip('hop', 0.7, {
  scaleX: [
    [0, 1],
    [0.3, 1.15, 'quadOut'],
    [0.6, 0.94, ease],
    [1, 1, ease],
  ],
  scaleY: [
    [0, 1],
    [0.3, 0.85, 'quadOut'],
    [0.6, 1.08, ease],
    [1, 1, ease],
  ],
});

/** A gift that hangs on its balloon. */
const figure: SkeletonData = {
  parts: () => [
    node('gift', {}, [
      node('balloon', { x: 12, y: 66, size: [128, 128] }, [picture('float_gift/balloon')]),
      node('box', { y: -40, size: [112, 112] }, [picture('float_gift/box')]),
    ]),
  ],
  animations: {
    guanggao0: swinging('guanggao0', 4.3, 9, 3),
    guanggao1: on('gift', hop),
    guanggao2: together(on('gift', hop), on('gift/box', clip('shake', 0.7, { angle: sway(12, 3) }))),
    guanggao3: swinging('guanggao3', 3, 4, 1),
  },
};
const sparks: SkeletonData = {
  parts: () => [node('spark', { size: [190, 190] }, [picture('effect/rays')])],
  animations: {
    guanggao2_2: on(
      'spark',
      clip('shine', 0.7, {
        scale: [
          [0, 0.4],
          [1, 1.2, 'quadOut'],
        ],
        opacity: [
          [0, 0],
          [0.3, 1],
          [1, 0],
        ],
      }),
    ),
  },
};

export default prefab(() =>
  node('gift_balloon', { size: [130, 250] }, [
    node('spine_eff', { y: -40 }, [make(Skeleton, { data: sparks })]),
    node('spine', {}, [make(Skeleton, { data: figure })]),
    // large enough to read and to hit where the whole is drawn smaller
    node('cd', { y: -120, size: [112, 46] }, [sliced('ui/pill'), node('time', { y: 1 }, label('', { fontSize: 35 }))]),
    node('close', { x: 92, y: -120, size: [114, 114] }, [
      make(ButtonFixed),
      node('cross', { size: [64, 64] }, [picture('ui/close')]),
    ]),
  ]),
);
