/*
 * Builds the popup for a completed chapter: a dark ground, turning rays, the framed photograph, a
 * title and two buttons, with the clouds beside them. `arrival` animates the parts by node name as
 * soon as the prefab loads, while `ChapterCompletePop` receives the components it fills and
 * controls. Renaming `photo`, `flash`, `title` or `buttons` would cut that part off from its
 * animation.
 */
import '../../engine/frames/estate.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip, on, pop, pulse, slideIn, spin, together } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { ChapterCompletePop } from './ChapterCompletePop.ts';
import { cloudFigure } from './clouds.ts';

/**
 * Width and height of the picture. The frame adds 70 and 150, which makes 646 by 582, and sits 34
 * lower, so the extra height is mostly below the picture, where the chapter's name stands.
 */
const PHOTO = [576, 432] as const;

/** The shutter closes after half a second, and the photograph drops out of the light. */
const arrival = together(
  on(
    'photo',
    clip('arrival', 1.4, {
      scale: [
        [0, 1.25],
        [0.36, 1.25],
        [0.62, 0.97, 'quadIn'],
        [0.72, 1.02],
        [0.8, 1],
      ],
      angle: [
        [0, 4],
        [0.36, 4],
        [0.62, 0, 'quadIn'],
      ],
    }),
  ),
  on(
    'flash',
    clip('flash', 1.4, {
      opacity: [
        [0, 0],
        [0.35, 0],
        [0.36, 1, 'linear'],
        [0.75, 0, 'quadOut'],
      ],
    }),
  ),
  on('title', slideIn('top', 1.4, 500)),
  on('buttons', {
    ...pop(1.4),
    tracks: [
      {
        property: 'scale',
        keys: [
          [0, 0],
          [0.72, 0],
          [0.9, 1.08, 'quadOut'],
          [1, 1],
        ],
      },
    ],
  }),
);

export default prefab(() => {
  // Starts empty and is filled by `onInit`; a long name shrinks to fit the width of the picture.
  const lbChapter = label('', { fontSize: 42, color: colors.violet, overflow: 'shrink' });
  const photo = make(PathSprite);
  const btnConfirm = button(
    'btn_confirm',
    { color: 'green', size: [340, 120] },
    text(i18nKeys.CHAPTER_COMPLETE_GO_ON, captionLook('green', 44)),
  );
  // `ChapterCompletePop` looks this helper up on the button's node without a check for null, so it
  // has to be attached.
  btnConfirm.node.attach(make(ButtonHelperCanGray));
  const btnShare = button(
    'btn_share',
    { color: 'blue', size: [220, 120] },
    text(i18nKeys.CHAPTER_COMPLETE_SHARE, captionLook('blue', 38)),
  );
  // Key times are shares of the 1.4 seconds: the flash is brightest at 0.36 * 1.4 = 0.504 seconds,
  // close to the half second after which the popup plays the camera's sound. The photograph begins
  // to drop at that moment, and the buttons start to grow at 0.72 * 1.4 = 1.008 seconds.
  const anim = make(Animation, { clips: { chapter_complete: arrival }, playOnLoad: true });
  const dark = make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0x2c1745, alpha: 215 });
  // Later children lie over earlier ones, so the dark ground comes first and the flash, which has
  // to cover everything, last.
  const container = node('container', {}, [
    whole(),
    anim,
    node('dark', {}, [whole(), dark]),
    node('rays', { y: 60, size: [1100, 1100], opacity: 130 }, [
      picture('effect/rays'),
      make(Animation, { clips: { spin: spin(40) }, playOnLoad: true }),
    ]),
    node('photo', { y: 60, angle: -3 }, [
      node('frame', { y: -34, size: [PHOTO[0] + 70, PHOTO[1] + 150] }, [sliced('ui/panel')]),
      node('picture', { y: 8, size: PHOTO }, [make(Sprite), photo]),
      node('chapter', { y: -266, size: [PHOTO[0], 64] }, lbChapter),
      node('star', { x: -290, y: 236, size: [110, 110], angle: 14 }, [
        picture('property/2-1'),
        make(Animation, { clips: { pulse: pulse(1.5, 1.1) }, playOnLoad: true }),
      ]),
    ]),
    node('title', { y: 460 }, [
      node('back', { size: [600, 128] }, [sliced('ui/title')]),
      node('text', { y: 6, size: [520, 74] }, text(i18nKeys.CHAPTER_COMPLETE_TITLE, { ...titleLook, fontSize: 54 })),
    ]),
    node('buttons', { y: -440, size: [0, 120] }, [
      make(Layout, { kind: 'row', gap: 28, grows: true }),
      btnShare.node,
      btnConfirm.node,
    ]),
    node('flash', { opacity: 0 }, [whole(), sliced('ui/white')]),
  ]);
  // Has to contain the three animations that `ChapterCompletePop` names.
  const cloudSpine = make(Skeleton, { data: cloudFigure() });
  // The clouds are a sibling of the container and not its child, because the popup switches the
  // container off while they go on moving. They come last to lie over it, and start inactive until
  // the player confirms.
  return node('chapter_complete', {}, [
    whole(),
    make(BlockInput),
    make(ChapterCompletePop, { anim, cloudSpine, container, btnConfirm, btnShare, photo, lbChapter }),
    container,
    node('clouds', { active: false }, [cloudSpine]),
  ]);
});
