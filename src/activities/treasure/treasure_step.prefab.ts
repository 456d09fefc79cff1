import '../../engine/frames/activities.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { always, beat, clip, endless, glow, movingParts, spin, together } from '../../engine/motion/clips.ts';
import { burst, Particles } from '../../engine/motion/Particles.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Bar } from '../../engine/ui/Bar.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { ActTreasureScoreStepInfo } from './ActTreasureScoreStepInfo.ts';
import { STEP_PITCH } from './ActTreasureSoreReward.ts';

/** the ledge, and the tube with the points that leads up to it */
const LEDGE = STEP_PITCH + 36;
const TUBE = { bottom: 96, top: STEP_PITCH - 24, width: 32 };
const BOX = 172;

const shut = (length: number) =>
  movingParts('closed', length, { closed: { opacity: always(1) }, open: { opacity: always(0) } });
const opened = (length: number) =>
  movingParts('closed', length, { closed: { opacity: always(0) }, open: { opacity: always(1) } });
/** It can hardly wait. */
const waits = endless({
  ...together(
    shut(4),
    clip('hops', 4, {
      scaleY: [
        [0.7, 1],
        [0.74, 0.9, 'quadOut'],
        [0.79, 1.08, 'quadOut'],
        [0.86, 0.95],
        [0.92, 1],
      ],
      angle: [
        [0.74, 0],
        [0.78, 4],
        [0.82, -4],
        [0.86, 3],
        [0.9, 0],
      ],
    }),
  ),
  length: 4,
});
const bursts = together(
  clip('bursts', 1, {
    scaleY: [
      [0, 1],
      [0.18, 0.7, 'quadOut'],
      [0.32, 1.22, 'quadOut'],
      [0.5, 0.94],
      [0.7, 1],
    ],
    scaleX: [
      [0, 1],
      [0.18, 1.14, 'quadOut'],
      [0.32, 0.92, 'quadOut'],
      [0.5, 1.03],
      [0.7, 1],
    ],
  }),
  movingParts('closed', 1, {
    closed: {
      opacity: [
        [0.2, 1],
        [0.24, 0],
      ],
    },
    open: {
      opacity: [
        [0.2, 0],
        [0.24, 1],
      ],
    },
  }),
);
const sparks = burst({
  count: 26,
  colors: [0xffe27a, 0xffffff, 0xc9f58a],
  speed: [140, 420],
  drag: 0.8,
  life: [0.3, 0.5],
  scale: [0.8, 1.5],
  shrink: 0.9,
  spin: [-300, 300],
});

/** The way up to one treasure box; it stands on a ledge, with its first reward beside it. */
export default prefab(() => {
  const length = TUBE.top - TUBE.bottom;
  const bar = node('bar', { y: 3 - length / 2, anchor: [0.5, 0], size: [TUBE.width - 4, 0] }, [sliced('treasure/sap')]);
  const pgBar = make(Bar, { bar, totalLength: length - 6, vertical: true });
  const [boxSp1, boxSp2] = [make(Sprite), make(Sprite)];
  const boxAnim = make(Animation, {
    clips: {
      anim_tongyong_box_idle: waits,
      anim_tongyong_box_idle2: endless(opened(4)),
      anim_tongyong_box_open: bursts,
    },
  });
  const boxPart = (name: string, sprite: Sprite): Node => node(name, { y: BOX / 2, size: [BOX, BOX] }, [sprite]);
  const boxNode = node('box', { y: -BOX / 2, anchor: [0.5, 0], size: [BOX, BOX] }, [
    boxAnim,
    boxPart('closed', boxSp1),
    boxPart('open', boxSp2),
  ]);
  const lightEff = node('light', { active: false }, [
    node('rays', { size: [400, 400] }, [
      picture('reward/rays'),
      make(Animation, { clips: { spin: spin(9) }, playOnLoad: true }),
    ]),
    node('glow', { size: [330, 330] }, [
      picture('reward/glow'),
      make(Animation, { clips: { glow: glow(1.6) }, playOnLoad: true }),
    ]),
  ]);
  const scoreLb = label('', { fontSize: 30, color: colors.white, outline: colors.brown, overflow: 'shrink' });
  const scoreNode = node('score', { x: 122, y: STEP_PITCH - 96, size: [178, 58] }, [
    sliced('ui/counter'),
    node('icon', { x: -66, size: [62, 62] }, [picture('prop_icon/prop_4_4_1')]),
    node('points', { x: 20, y: 1, size: [108, 42] }, scoreLb),
  ]);
  const stepLb = label('', { fontSize: 40, color: colors.brown, overflow: 'shrink' });
  const hitAnim = make(Animation, { clips: { beat: beat(0.3, 1.25) } });
  const stepReward = smallRewardItem('reward', { size: [92, 92] });
  const rewardPreview = node('preview', { x: 216, y: LEDGE + 86 }, [stepReward.node]);
  const doneIcon = node('done', { x: 248, y: LEDGE + 120, size: [56, 56], active: false }, [picture('ui/check')]);
  const eff = make(Particles, { data: sparks, frame: 'confetti/star', playOnLoad: false });
  return node('step', {}, [
    make(ActTreasureScoreStepInfo, {
      pgBar,
      boxNode,
      scoreNode,
      scoreLb,
      stepLb,
      stepReward,
      rewardPreview,
      doneIcon,
      eff,
      boxSp1,
      boxSp2,
      boxAnim,
      lightEff,
      hitAnim,
      totalHeight: STEP_PITCH,
      boxClosedSps: ['treasure/box_1', 'treasure/box_2', 'treasure/box_3'],
      boxOpenedSps: ['treasure/box_1_open', 'treasure/box_2_open', 'treasure/box_3_open'],
    }),
    node('tube', { y: (TUBE.top + TUBE.bottom) / 2, size: [TUBE.width, length] }, [
      pgBar,
      sliced('treasure/groove'),
      bar,
    ]),
    scoreNode,
    node('treasure', { x: 100, y: LEDGE + 106 }, [lightEff, boxNode]),
    node('ledge', { y: LEDGE, size: [500, 104] }, [picture('treasure/ledge')]),
    rewardPreview,
    doneIcon,
    node('number', { y: LEDGE, size: [92, 92] }, [
      picture('treasure/tag'),
      hitAnim,
      node('step', { y: 3, size: [60, 50] }, stepLb),
    ]),
    node('sparks', { y: LEDGE + 100 }, [eff]),
  ]);
});
