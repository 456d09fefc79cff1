import { Animation } from '../../engine/motion/Animation.ts';
import type { Key } from '../../engine/motion/Clip.ts';
import { breathe, clip, endless } from '../../engine/motion/clips.ts';
import { make, node } from '../../engine/prefab.ts';
import { picture } from './panel.ts';

// What lives in every scene under the open sky.

/** how far clouds and butterflies travel, beyond both edges of the screen */
const WAY = 1500;

const travel = (name: string, seconds: number, moves: Record<string, Key[]>) =>
  make(Animation, { clips: { [name]: endless(clip(name, seconds, moves)) }, playOnLoad: true });

/** A cloud on its way to the right, which it has half behind it at first. */
function cloud(frame: 'scene/cloud_1' | 'scene/cloud_2', y: number, scale: number, seconds: number, begun: number) {
  const x: Key[] = [
    [0, WAY * begun, 'linear'],
    [1 - begun, WAY, 'linear'],
    [1 - begun, 0, 'linear'],
    [1, WAY * begun, 'linear'],
  ];
  return node('cloud', { x: -WAY / 2, y, scale }, [picture(frame), travel('drift', seconds, { x })]);
}

/** Clouds that drift along, around a height. */
export const clouds = (y: number) =>
  node('clouds', { y }, [
    cloud('scene/cloud_1', 90, 1, 150, 0.3),
    cloud('scene/cloud_2', 20, 0.9, 120, 0.72),
    cloud('scene/cloud_2', 150, 0.7, 190, 0.55),
    cloud('scene/cloud_1', -40, 0.6, 170, 0.02),
  ]);

/** It crosses the screen in a few seconds, and comes back after a while. */
export function butterfly(y: number) {
  const swings = Array.from({ length: 9 }, (_, i): Key => [i * 0.05, i % 2 ? 45 : -30, 'sineInOut']);
  const flight = travel('flight', 26, {
    x: [
      [0, 0, 'linear'],
      [0.4, WAY, 'linear'],
      [1, WAY],
    ],
    y: swings,
  });
  const flap = endless(
    clip('flap', 0.35, {
      scaleX: [
        [0, 1],
        [0.5, 0.35, 'sineInOut'],
        [1, 1, 'sineInOut'],
      ],
    }),
  );
  return node('butterfly', { x: -WAY / 2, y, angle: -20 }, [
    flight,
    node('wings', { size: [44, 44] }, [
      picture('scene/butterfly'),
      make(Animation, { clips: { flap }, playOnLoad: true }),
    ]),
  ]);
}

/** A bush that breathes in a wind of its own. */
export const bush = (frame: 'scene/bush_green' | 'scene/bush_pink', x: number, y: number, scale: number) =>
  node('bush', { x, y, scale, size: [210, 140], anchor: [0.5, 0] }, [
    picture(frame),
    make(Animation, { clips: { breathe: breathe(3 + (Math.abs(x) % 5) / 3) }, playOnLoad: true }),
  ]);
