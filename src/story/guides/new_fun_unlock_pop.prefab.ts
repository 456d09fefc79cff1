/*
 * Builds the popup that announces a newly unlocked feature and the pieces for leading the player
 * to it: a dark window, a touch area, a burst of rays and a finger. The table of features and the
 * two clips of the announcement are made once, when the module loads. The prefab's function then
 * makes the nodes and hands the component those that it has to move, fill or play, while the same
 * objects take their places in the tree. The clips find their parts by node name, so the tree and
 * the clips have to agree.
 */
import '../../engine/frames/activities.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip, fadeIn, fadeOut, on, pop, spin, together } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { finger } from './finger.ts';
import { type NewFunUnlockInfo, NewFunUnlockPop } from './NewFunUnlockPop.ts';
import { darkWindow } from './window.ts';

const info = (type: UserGuidesType, name: TextKey, iconSpriteFrame: FrameName): NewFunUnlockInfo => ({
  type,
  name,
  iconSpriteFrame,
});
const infos = [
  info(UserGuidesType.SignInRewardUnlock, i18nKeys.NEW_FUN_UNLOCK_SIGN_IN, 'hud/signin'),
  info(UserGuidesType.GalleryUnlock, i18nKeys.NEW_FUN_UNLOCK_GALLERY, 'hud/gallery'),
  info(UserGuidesType.AdvertCollectionUnlock, i18nKeys.NEW_FUN_UNLOCK_ADVERTS, 'hud/adverts'),
  info(UserGuidesType.RankUnlock, i18nKeys.NEW_FUN_UNLOCK_RANK, 'hud/rank'),
  info(UserGuidesType.PassportUnlock, i18nKeys.NEW_FUN_UNLOCK_PASS, 'hud/pass'),
  info(UserGuidesType.BlindBoxUnlock, i18nKeys.NEW_FUN_UNLOCK_BLIND_BOX, 'hud/blindbox'),
  info(UserGuidesType.CardCollectionUnlock, i18nKeys.NEW_FUN_UNLOCK_CARDS, 'hud/cards'),
  info(UserGuidesType.PetGiftPackUnlock, i18nKeys.NEW_FUN_UNLOCK_PET, 'hud/pet'),
];

/**
 * These are the names of nodes right under 'show', where the animation sits. Whoever renames one
 * there must rename it here, and a new part of the announcement joins both clips by being listed.
 */
const announcement = ['shade', 'title', 'rays', 'name'];
/**
 * The pop acts on the icon inside 'fly' and not on 'fly' itself, so the clip leaves alone the
 * place and size of the node that is to travel.
 */
const comes = together(
  clip('anim_new_fun', 0.5, {}),
  ...announcement.map((part) => on(part, fadeIn(0.5))),
  on('fly/icon', pop(0.5)),
);
/**
 * The picture is left out on purpose: all the rest fades within 0.2 seconds, and 'fly' stays
 * visible for its way to the button.
 */
const goes = together(clip('anim_new_fun2', 0.2, {}), ...announcement.map((part) => on(part, fadeOut(0.2))));

/** A feature's picture in rays, which then flies to its button. */
export default prefab(() => {
  const maskRect = darkWindow();
  const maskTouch = node('touch', { size: [0, 0] });
  // Each clip is filed under its own name, so the key cannot differ from the name given above.
  const ani = make(Animation, { clips: { [comes.name]: comes, [goes.name]: goes } });
  const icon = picture('hud/gallery');
  const flyNode = node('fly', { y: 90 }, [node('icon', { size: [250, 250] }, [icon])]);
  // The text shrinks to stay within its node of 640 by 76, since the names differ in length from
  // language to language.
  const lbName = label('', { fontSize: 56, color: colors.white, outline: colors.brown, overflow: 'shrink' });
  // The keys run from 0 to 1 over the 0.35 seconds: the fade begins at 0.4, about 0.14 seconds in,
  // while the growth from 0.3 to 1.3 goes on to the end.
  const burst = clip('burst', 0.35, {
    scale: [
      [0, 0.3],
      [1, 1.3, 'quadOut'],
    ],
    opacity: [
      [0.4, 1],
      [1, 0],
    ],
  });
  const eff = make(Animation, { clips: { burst } });
  const pointer = finger();
  const btnContinue = button(
    'continue',
    { color: 'green', size: [320, 112], y: -330 },
    text(i18nKeys.COMMON_NEXT, captionLook('green', 44)),
  );
  const tipsNode = node('tips', { y: -212, size: [700, 50] }, [
    text(i18nKeys.NEW_FUN_UNLOCK_TIPS, {
      fontSize: 34,
      color: colors.white,
      outline: colors.brown,
      overflow: 'shrink',
    }),
  ]);
  // Later children cover earlier ones. The darkness therefore comes first, the announcement lies
  // over it, and the sparkle and the finger come last, over the button too. The sparkle is
  // inactive at first, and its animation sits on that very node, so the burst scales and fades all
  // of it.
  return node('new_fun_unlock_pop', {}, [
    whole(),
    make(BlockInput),
    make(NewFunUnlockPop, {
      flyNode,
      icon,
      lbName,
      ani,
      eff,
      finger: pointer,
      maskRect,
      maskTouch,
      tipsNode,
      infos,
      btnContinue,
    }),
    maskRect.node,
    maskTouch,
    node('show', {}, [
      ani,
      // or the signs over the estate shine through the picture
      node('shade', { size: [3000, 3000] }, [
        make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0, alpha: 130 }),
      ]),
      node('rays', { y: 90, size: [560, 560] }, [
        make(Sprite, { frame: 'effect/glow', color: 0xffe08a }),
        node('beams', { size: [460, 460] }, [
          make(Sprite, { frame: 'effect/rays', color: 0xffd34d, alpha: 150 }),
          make(Animation, { clips: { spin: spin(12) }, playOnLoad: true }),
        ]),
      ]),
      node('title', { y: 380, size: [520, 112] }, [
        sliced('ui/title'),
        node('words', { y: 6, size: [440, 62] }, text(i18nKeys.NEW_FUN_UNLOCK_TITLE, titleLook)),
      ]),
      node('name', { y: -130, size: [640, 76] }, lbName),
      flyNode,
    ]),
    tipsNode,
    btnContinue.node,
    node('sparkle', { size: [220, 220], active: false }, [eff, picture('effect/rays')]),
    pointer.node,
  ]);
});
