import '../../engine/frames/party.gen.ts';
import type { Clip, Key } from '../../engine/motion/Clip.ts';
import { always, clip, endless, on, sway, together } from '../../engine/motion/clips.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { BEAT } from './beats.ts';

const FOUR = [0, 1, 2, 3];

/** Every other tile flashes with every other beat, each time in another colour. */
function flashes(name: string, beat: number, brightest: number, colors: readonly number[]): Clip {
  const light = (tiles: string, odd: number): Clip => {
    const opacity = FOUR.flatMap((i): Key[] => {
      const isOn = i % 2 === odd;
      return [
        [i / 4, isOn ? brightest : 0.25 * brightest],
        [(i + 0.9) / 4, isOn ? 0.45 * brightest : 0, 'quadOut'],
      ];
    });
    const color = FOUR.flatMap((i): Key[] => [
      [i / 4, colors[(i + odd) % colors.length]!],
      [(i + 0.99) / 4, colors[(i + odd) % colors.length]!],
    ]);
    const made = clip(name, 4 * beat, { opacity });
    return on(tiles, { ...made, tracks: [...made.tracks, { component: 'Sprite', property: 'color', keys: color }] });
  };
  return endless(together(light('tiles_1', 0), light('tiles_2', 1)));
}

/** The floor of the scene's picture. */
export const floorLights: SkeletonData = {
  parts: () =>
    (['tiles_1', 'tiles_2'] as const).map((tiles) =>
      node(tiles, { y: -380, size: [1124, 1040] }, [picture(`party/${tiles}`)]),
    ),
  animations: {
    bh1: flashes('bh1', BEAT.day, 0.5, [0xffffff, 0xffe08a, 0xffb3a8, 0xbfe8ff]),
    bh2: flashes('bh2', BEAT.night, 0.62, [0xff5fc8, 0x49d6ff, 0xffd84a, 0x9d6bff]),
  },
};

/** each from somewhere above the screen: its place, how it leans, and its colour */
const cones = [
  [-330, 14, 0xff8fe0],
  [-120, -10, 0x7fe3ff],
  [120, 10, 0xffe37a],
  [330, -14, 0xb79bff],
] as const;
/** They swing to and fro over some beats. */
const beams = (name: string, beat: number, wide: number, opacity: number) =>
  cones.map(([, lean], i) =>
    on(
      `cone_${i}`,
      clip(name, 8 * beat, {
        angle: [
          [0, lean - wide],
          [0.5, lean + wide, 'sineInOut'],
          [1, lean - wide, 'sineInOut'],
        ],
        opacity: always(opacity),
      }),
    ),
  );

/** The beams above the floor, and at night the ball. */
export const beamLights: SkeletonData = {
  parts: () => [
    ...cones.map(([x, , color], i) =>
      node(`cone_${i}`, { x, y: 800, size: [330, 1150], anchor: [0.5, 1] }, [
        make(Sprite, { frame: 'party/cone', color }),
      ]),
    ),
    node('balls', {}, [
      node('left', { x: -205, y: 520, size: [130, 130] }, [picture('party/ball')]),
      node('right', { x: 175, y: 590, size: [100, 100] }, [picture('party/ball')]),
    ]),
  ],
  animations: {
    light_bj1: endless(
      together(...beams('light_bj1', 2 * BEAT.day, 5, 0.4), on('balls', clip('balls', 1, { opacity: always(0) }))),
    ),
    light_bj2: endless(
      together(
        ...beams('light_bj2', BEAT.night, 17, 0.85),
        on('balls/left', sway(8 * BEAT.night, 8)),
        on('balls/right', sway(8 * BEAT.night, -8)),
      ),
    ),
  },
};
