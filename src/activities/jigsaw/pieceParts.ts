import '../../engine/frames/jigsaw.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { always, clip, fadeOut, movingParts, on, pop, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ColoredLabel } from '../../ui/progress/ColoredLabel.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { JigsawChip } from './JigsawChip.ts';

/** from one place to the next, and a piece's picture, whose locks stand out */
export const PLACE = 206;
export const PIECE = 302;
const WHOLE = 3 * PLACE;

/** A piece flashes as it lands, and a light goes over the finished picture around the middle piece. */
const lights: SkeletonData = {
  parts: () => [
    node('flash', { size: [PIECE * 1.3, PIECE * 1.3] }, [picture('effect/glow')]),
    node('ring', { size: [PIECE, PIECE] }, [picture('effect/ring')]),
    node('sweep', { size: [WHOLE, WHOLE] }, [
      make(Mask),
      node('beam', { x: -WHOLE, angle: -20, size: [460, 1500] }, [
        Object.assign(picture('effect/glow'), { color: 0xfffbe0 }),
      ]),
    ]),
  ],
  animations: {
    eff_kapian: together(
      on('flash', fadeOut(0.7)),
      on('ring', pop(0.35)),
      movingParts('fades', 0.7, {
        ring: {
          opacity: [
            [0.3, 1],
            [0.9, 0],
          ],
        },
        sweep: { opacity: always(0) },
      }),
    ),
    saoguang: movingParts('sweeps', 1.6, {
      'sweep/beam': {
        x: [
          [0, 0],
          [0.5, 2 * WHOLE, 'sineInOut'],
          [0.5, 0],
          [1, 2 * WHOLE, 'sineInOut'],
        ],
      },
      flash: { opacity: always(0) },
      ring: { opacity: always(0) },
    }),
  },
};

/** The number of a piece, in its colour. */
export function pieceNumber(name: string, fontSize: number, place: { x?: number; y?: number } = {}): ColoredLabel {
  const made = make(ColoredLabel);
  node(name, place, [label('', { fontSize, outline: colors.white }), made]);
  return made;
}

/** One place of the picture. */
export function chip(name: string, x: number, y: number): JigsawChip {
  const [pic, shade] = [make(Sprite), make(Sprite, { alpha: 130 })];
  const idLbl = pieceNumber('number', 84);
  const spine = make(Skeleton, { data: lights });
  const anim = make(Animation, {
    clips: {
      anim_pingtu_pingtupian_1in: on('piece', pop(0.3)),
      anim_pingtu_pingtupian_2on: on(
        'piece',
        clip('lands', 0.3, {
          scale: [
            [0, 1.25],
            [0.6, 0.95, 'quadIn'],
            [1, 1],
          ],
        }),
      ),
    },
  });
  const made = make(JigsawChip, { pic, shade, idLbl, anim, spine });
  node(name, { x, y, size: [PLACE, PLACE] }, [
    made,
    anim,
    node('shade', { size: [PIECE, PIECE] }, [shade]),
    idLbl.node,
    node('piece', { size: [PIECE, PIECE], active: false }, [pic]),
    node('lights', { active: false }, [spine]),
  ]);
  return made;
}
