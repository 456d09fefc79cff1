import type { Key } from '../../engine/motion/Clip.ts';
import { always, movingParts } from '../../engine/motion/clips.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { node } from '../../engine/prefab.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';

const ENVELOPE = [480, 320] as const;
const CARD = [430, 480] as const;

/** the envelope, once it is empty */
const GOES: readonly Key[] = [
  [0.55, 1],
  [0.75, 0],
];

/** The parts of an invitation: its envelope, and the card with the guest's name. */
export const letterParts = (name: Node): readonly Node[] => [
  node('letter', {}, [
    node('back', { size: ENVELOPE }, [picture('party/letter_back')]),
    node('card', { size: CARD }, [
      sliced('ui/panel'),
      node('emblem', { y: 120, size: [200, 188] }, [picture('activity/party')]),
      node('title', { y: 0, size: [370, 60] }, [
        label(textOf(['舞会邀请函', 'Ball Invitation']), { fontSize: 44, color: colors.violet, overflow: 'shrink' }),
      ]),
      node('words', { y: -172, size: [370, 100] }, [
        label(textOf(['诚邀您光临今晚的名流舞会', "You are invited to tonight's grand ball"]), {
          fontSize: 27,
          color: colors.brown,
          wrap: 340,
          overflow: 'shrink',
        }),
      ]),
      name,
    ]),
    node('front', { size: ENVELOPE }, [picture('party/letter_front')]),
    node('flap', { y: 148, size: [480, 210], anchor: [0.5, 1] }, [picture('party/letter_flap')]),
  ]),
  node('letter_visible', { size: ENVELOPE }),
];

/** The envelope flies in, opens and lets out the card. */
export const letter: SkeletonData = {
  animations: {
    '1ruchang': movingParts('1ruchang', 1.1, {
      letter: {
        y: [
          [0, 1100],
          [0.7, 0, 'cubicOut'],
        ],
        angle: [
          [0, -50],
          [0.45, 16, 'sineInOut'],
          [0.7, -8, 'sineInOut'],
          [0.88, 4, 'sineInOut'],
          [1, 0, 'sineInOut'],
        ],
      },
      'letter/card': { opacity: always(0) },
    }),
    '2duxing': movingParts('2duxing', 1.8, {
      'letter/flap': {
        scaleY: [
          [0, 1],
          [0.25, -1, 'quadInOut'],
        ],
        y: [
          [0.4, 0],
          [0.75, -620, 'cubicIn'],
        ],
        opacity: GOES,
      },
      'letter/card': {
        opacity: [
          [0, 0],
          [0.18, 1],
        ],
        scale: [
          [0.18, 0.62],
          [0.45, 0.7],
          [0.8, 1.12, 'backOut'],
        ],
        y: [
          [0.18, -20],
          [0.45, 150, 'quadOut'],
          [0.8, 90, 'sineInOut'],
        ],
      },
      'letter/front': {
        y: [
          [0.4, 0],
          [0.75, -620, 'cubicIn'],
        ],
        opacity: GOES,
      },
      'letter/back': {
        y: [
          [0.4, 0],
          [0.75, -620, 'cubicIn'],
        ],
        opacity: GOES,
      },
    }),
    '3chuchang': movingParts('3chuchang', 0.5, {
      'letter/card': {
        y: [
          [0, 90],
          [0.3, 40, 'quadOut'],
          [1, 1300, 'cubicIn'],
        ],
        scale: always(1.12),
      },
      'letter/front': { opacity: always(0) },
      'letter/back': { opacity: always(0) },
      'letter/flap': { opacity: always(0) },
    }),
  },
};
