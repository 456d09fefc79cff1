/*
 * Describes a star box that shakes, opens and throws out one to six rewards, together with the
 * stars that shoot up behind it. An animation is computed for each entry of ROWS: the entry gives
 * the resting places, and these give the height of the title and the order in which the rewards
 * jump. Clips find their targets by node path, so the names in the part tree must match those used
 * in the opening.
 */
import type { Clip, Key } from '../../engine/motion/Clip.ts';
import { clip, on, together, withEvent } from '../../engine/motion/clips.ts';
import { burst, type ParticleData } from '../../engine/motion/Particles.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import { node } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';

const SECONDS = 2;
/** when the lid flies up, as a share of that */
const OPENS = 0.4;
/** how many rewards stand in each row over the box, the lower one first */
const ROWS = [[1], [2], [3], [2, 2], [3, 2], [3, 3]];
/**
 * Distance between neighbours in a row, distance between rows, and height of the lowest row.
 */
const [STEP, ROW, FIRST] = [245, 230, 310];

/**
 * Holds one value until the given time and then changes it within 0.03 of the clip, which is 0.06
 * seconds here. Used on two parts at the same time, it swaps one picture for the other.
 */
const show = (at: number, from: number, to: number): readonly Key[] => [
  [0, from],
  [at, from],
  [at + 0.03, to, 'linear'],
];

/** A reward jumps out of the box to its place. */
function rise(x: number, y: number, at: number): Clip {
  // The last of six rewards starts at 0.4 + 0.04 + 0.06 * 5 = 0.74 and lands at 0.96. A seventh
  // would land at 1.02, past the end of the clip.
  const end = at + 0.22;
  return clip('rise', SECONDS, {
    x: [
      [at, 0],
      [end, x, 'quadOut'],
    ],
    y: [
      [at, 40],
      [end, y, 'backOut'],
    ],
    scale: [
      [at, 0],
      [end, 1, 'backOut'],
    ],
  });
}

function opening(rows: readonly number[]): Clip {
  // Places are listed row by row from the lowest, left to right, and the index in this list
  // decides which reward node goes there and when it jumps.
  const places = rows.flatMap((count, row) =>
    Array.from({ length: count }, (_, i) => {
      // Centres the row on the box: three rewards stand at -245, 0 and 245, two at -122.5 and
      // 122.5.
      const x = (i - (count - 1) / 2) * STEP;
      // The middle one of three stands 50 higher, which makes the row an arch: in the lowest row
      // it is at 360 between two at 310.
      return { x, y: FIRST + row * ROW + (count === 3 && i === 1 ? 50 : 0) };
    }),
  );
  // One row step above the top row and 60 more, so two rows put the title at 310 + 460 + 60 = 830.
  const titleY = FIRST + rows.length * ROW + 60;
  // The box shakes first, then squashes until OPENS, the moment when the lid is swapped, and
  // stretches after it as if released.
  const chest = clip('opening', SECONDS, {
    angle: [
      [0.2, 0],
      [0.24, -5, 'sineInOut'],
      [0.28, 5, 'sineInOut'],
      [0.32, -5, 'sineInOut'],
      [0.36, 0, 'sineInOut'],
    ],
    scaleY: [
      [0.33, 1],
      [OPENS, 0.86, 'quadOut'],
      [OPENS + 0.06, 1.1, 'quadOut'],
      [OPENS + 0.14, 1, 'sineInOut'],
    ],
  });
  const light = clip('light', SECONDS, {
    opacity: show(OPENS, 0, 1),
    scale: [
      [OPENS, 0.2],
      [OPENS + 0.2, 1, 'backOut'],
    ],
  });
  const title = clip('title', SECONDS, {
    y: [
      [0, titleY + 200],
      [0.7, titleY + 200],
      [0.88, titleY, 'backOut'],
    ],
    opacity: show(0.7, 0, 1),
  });
  return together(
    on('chest', chest),
    on('chest/lid', clip('lid', SECONDS, { opacity: show(OPENS, 1, 0) })),
    on('chest/raised', clip('raised', SECONDS, { opacity: show(OPENS, 0, 1) })),
    on('light', light),
    ...places.map(({ x, y }, i) => on(`root/reward${i + 1}`, rise(x, y, OPENS + 0.04 + 0.06 * i))),
    on('root/title', title),
  );
}

const size = [400, 400] as const;
const words = () =>
  text(i18nKeys.COMMON_REWARD_TITLE, {
    fontSize: 52,
    color: colors.white,
    outline: 0x9a4a08,
    overflow: 'shrink',
  });

/** A violet box with a star, out of which rewards jump. */
export const starBox: SkeletonData = {
  // The number of ROWS entries doubles as the number of reward nodes. That works because the
  // entries add up to 1, 2, 3 and so on to 6, and an entry without that step would break the match
  // with the animation names.
  parts: () => [
    node('light', {}, [
      node('rays', { size: [1100, 1100], opacity: 150 }, [picture('reward/rays')]),
      node('glow', { size: [800, 800] }, [picture('reward/glow')]),
    ]),
    node('chest', { anchor: [0.5, 0] }, [
      node('raised', { size }, [picture('reward/starbox-raised')]),
      node('lid', { size }, [picture('reward/starbox-lid')]),
      node('body', { size }, [picture('reward/starbox-body')]),
    ]),
    node('root', {}, [
      // the later one jumps out, the lower it lies, so that its light shines behind those that are there
      ...ROWS.map((_, i) => node(`reward${ROWS.length - i}`, {})),
      node('title', {}, [
        node('ribbon', { size: [560, 118] }, [sliced('reward/ribbon-gold')]),
        node('words', { y: 12, size: [400, 70] }, words()),
      ]),
      node('button', { y: -290 }),
    ]),
  ],
  animations: Object.fromEntries(ROWS.map((rows, i) => [`animation${i + 1}`, opening(rows)])),
};

/** Stars that shoot up behind the box; its node throws them. */
export const stars: SkeletonData = {
  animations: { '7xinzhangjie': withEvent(clip('stars', 2.4, {}), { at: 0, call: 'restart' }) },
};
/**
 * The directions fan out 40 degrees to either side of 90, which is straight up; gravity then pulls
 * the stars back.
 */
export const starShower: ParticleData = burst({
  count: 46,
  colors: [0xffc94a, 0xff8d84, 0x8fd3f4, 0xb98af2, 0xffffff],
  direction: [50, 130],
  speed: [700, 1900],
  drag: 0.7,
  gravity: 900,
  life: [1.4, 2.4],
  scale: [0.8, 1.7],
  shrink: 0.8,
  spin: [-320, 320],
});
