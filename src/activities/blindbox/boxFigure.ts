import '../../engine/frames/activities.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Clip } from '../../engine/motion/Clip.ts';
import { always, clip, endless, movingParts, on, together, withEvent } from '../../engine/motion/clips.ts';
import { burst, Particles } from '../../engine/motion/Particles.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Button } from '../../engine/ui/Button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { BlindBoxItem } from './BlindBoxItem.ts';

const SIDE = 200;
const size = [SIDE, SIDE] as const;

// ---- clips: the box rests closed, so every clip of an opened one takes the lid away

const shut = movingParts('light', 1, {
  light: { opacity: always(0) },
  number: { opacity: always(0) },
  'box/lid': { opacity: always(1) },
  'box/eyes': { opacity: always(1) },
});
const gone = movingParts('lid', 1, {
  'box/lid': { opacity: always(0) },
  'box/eyes': { opacity: always(0) },
  number: { opacity: always(1) },
});

/** Now and then somebody lifts the lid, looks out and blinks. */
const peeping = (seconds: number, height: number): Clip => ({
  ...together(
    shut,
    movingParts('lid', seconds, {
      'box/lid': {
        y: [
          [0.5, 0],
          [0.56, height, 'backOut'],
          [0.84, height],
          [0.88, 0, 'quadIn'],
        ],
        angle: [
          [0.5, 0],
          [0.56, 7, 'backOut'],
          [0.84, 7],
          [0.88, 0, 'quadIn'],
        ],
      },
      'box/eyes': {
        x: [
          [0.58, 0],
          [0.62, -8, 'quadOut'],
          [0.7, -8],
          [0.74, 8, 'quadInOut'],
          [0.82, 8],
        ],
        scaleY: [
          [0.65, 1],
          [0.665, 0.1],
          [0.68, 1],
        ],
      },
      box: {
        scaleY: [
          [0.86, 1],
          [0.89, 0.94, 'quadOut'],
          [0.95, 1, 'backOut'],
        ],
      },
    }),
  ),
  length: seconds,
  times: Number.POSITIVE_INFINITY,
});

/** It wants to be opened. */
const eager: Clip = {
  ...together(
    shut,
    movingParts('light', 2.4, {
      light: { opacity: always(0.55) },
      box: {
        y: [
          [0, 0],
          [0.12, 26, 'quadOut'],
          [0.24, 0, 'quadIn'],
          [0.3, 10, 'quadOut'],
          [0.36, 0, 'quadIn'],
        ],
        scaleY: [
          [0, 0.9],
          [0.1, 1.07, 'quadOut'],
          [0.24, 0.9, 'quadIn'],
          [0.34, 1, 'backOut'],
        ],
        angle: [
          [0.36, 0],
          [0.62, 0],
          [0.66, 5],
          [0.71, -5],
          [0.76, 4],
          [0.81, 0],
        ],
      },
      'box/lid': {
        y: [
          [0, 0],
          [0.14, 22, 'quadOut'],
          [0.27, 0, 'quadIn'],
        ],
      },
    }),
  ),
  length: 2.4,
  times: Number.POSITIVE_INFINITY,
};

/** seconds; the lid goes when a quarter of them is over */
const BURST = 1;
const bursting: Clip = withEvent(
  {
    ...movingParts('box', BURST, {
      box: {
        scaleY: [
          [0, 1],
          [0.2, 0.72, 'quadOut'],
          [0.3, 1.2, 'quadOut'],
          [0.46, 0.94, 'quadInOut'],
          [0.6, 1, 'quadOut'],
        ],
        scaleX: [
          [0, 1],
          [0.2, 1.14, 'quadOut'],
          [0.3, 0.9, 'quadOut'],
          [0.46, 1.04, 'quadInOut'],
          [0.6, 1, 'quadOut'],
        ],
      },
      'box/lid': {
        y: [
          [0.22, 0],
          [0.5, 330, 'quadOut'],
          [0.8, 120, 'quadIn'],
        ],
        x: [
          [0.22, 0],
          [0.8, 150, 'linear'],
        ],
        angle: [
          [0.22, 0],
          [0.8, -400, 'linear'],
        ],
        opacity: [
          [0.6, 1],
          [0.8, 0],
        ],
      },
      'box/eyes': {
        opacity: [
          [0.2, 1],
          [0.24, 0],
        ],
      },
      'box/prize': {
        y: [
          [0.2, -90],
          [0.42, 60, 'quadOut'],
          [0.64, 0, 'quadInOut'],
        ],
        scale: [
          [0.2, 0],
          [0.42, 1.45, 'quadOut'],
          [0.64, 1, 'quadInOut'],
        ],
      },
      number: {
        opacity: [
          [0.5, 0],
          [0.56, 1],
        ],
        scale: [
          [0.5, 0.4],
          [0.7, 1, 'backOut'],
        ],
      },
      light: {
        opacity: [
          [0.2, 0],
          [0.28, 1],
        ],
        scale: [
          [0.2, 0.2],
          [0.42, 1.5, 'backOut'],
          [0.8, 1],
        ],
        angle: [
          [0, 0],
          [1, -40, 'linear'],
        ],
      },
    }),
    length: BURST,
  },
  { at: 0.22, call: 'restart' },
);

const opened = together(gone, on('light', clip('light', 1, { opacity: always(0) })));
/** The player's own prize shines. */
const proud: Clip = endless({
  ...together(
    gone,
    on(
      'light',
      clip('light', 12, {
        opacity: always(1),
        angle: [
          [0, 0],
          [1, -360, 'linear'],
        ],
      }),
    ),
  ),
  length: 12,
});

const confetti = burst({
  count: 44,
  colors: [0xffc94a, 0xff8d84, 0x8fd3f4, 0xb98af2, 0xffffff, 0x8bdc5c],
  direction: [35, 145],
  speed: [420, 1150],
  drag: 0.85,
  gravity: 1300,
  life: [0.8, 1.5],
  scale: [1, 1.9],
  shrink: 0.8,
  spin: [-400, 400],
});

/** A box on a shelf, in its own colour; a quiet one looks out at a time of its own. */
export function blindBox(boxId: number, x: number, y: number): BlindBoxItem {
  const part = (name: string, frame: FrameName) => node(name, { size }, [picture(frame)]);
  const [thing, property] = [make(Sprite), make(Sprite)];
  const look = { fontSize: 40, color: colors.white, outline: colors.brown, overflow: 'shrink' } as const;
  const count = label('', look);
  const rewardItem = make(RewardItem, { thing, property, count });
  const prize = node('prize', { y: 38, size: [124, 124] }, [
    node('thing', { size: [124, 124] }, [thing]),
    node('property', { size: [124, 124] }, [property]),
    rewardItem,
  ]);
  const boxAnim = make(Animation, {
    clips: {
      'anim_manghe_0.8idle': peeping(5 + ((boxId * 5) % 6) * 0.9, 44),
      anim_manghe_xuanzhong: eager,
      anim_manghe_baokai: bursting,
      anim_manghe_baokai_idle: opened,
      anim_manghe_baokai_idle2: proud,
    },
  });
  const btn = make(Button, { pressedScale: 1 });
  const select = node('select', { y: -78, size: [210, 60] }, [
    Object.assign(picture('reward/glow'), { color: 0xfff0a0 }),
  ]);
  const made = make(BlindBoxItem, { rewardItem, boxAnim, select, btn });
  node(`box${boxId}`, { x, y, size: [220, 230] }, [
    made,
    select,
    node('figure', {}, [
      boxAnim,
      make(Particles, { data: confetti, frame: 'confetti/strip', playOnLoad: false }),
      node('light', { y: 30 }, [
        node('rays', { size: [330, 330], opacity: 170 }, [picture('reward/rays')]),
        node('glow', { size: [300, 300] }, [picture('reward/glow')]),
      ]),
      node('box', { y: -SIDE / 2, anchor: [0.5, 0], size }, [
        node('back', { y: SIDE / 2 }, [part('inside', 'blindbox/inside')]),
        node('eyes', { y: SIDE / 2 - 2 }, [part('pair', 'blindbox/eyes')]),
        Object.assign(prize, { y: SIDE / 2 + 52 }),
        node('front', { y: SIDE / 2 }, [part('face', `blindbox/front_${boxId}` as FrameName)]),
        node('lid', { y: SIDE / 2 }, [part('cover', `blindbox/lid_${boxId}` as FrameName)]),
      ]),
      node('number', { y: -58, size: [150, 50] }, [node('count', { size: [150, 50] }, count)]),
    ]),
    node('touch', { size: [220, 230] }, [btn]),
  ]);
  return made;
}
