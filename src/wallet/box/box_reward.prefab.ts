import { Animation } from '../../engine/motion/Animation.ts';
import { pop, shake, vanish } from '../../engine/motion/clips.ts';
import { Particles } from '../../engine/motion/Particles.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Button } from '../../engine/ui/Button.ts';
import { ScreenButton } from '../../ui/buttons/ScreenButton.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { BoxReward } from './BoxReward.ts';
import reward from './box_reward_item.prefab.ts';
import { starBox, starShower, stars } from './figure.ts';

const SIDE = 120;
/** covers every screen, wherever the box stands */
const everywhere = [4000, 4000] as const;

function slot(name: string, x: number) {
  const scaler = make(SizeLimitedScaler, { limitedWidth: 74, limitedHeight: 74 });
  const made = node(name, { x, size: [80, 80] }, [node('picture', {}, [make(Sprite), scaler])]);
  return [made, scaler] as const;
}

/** A box of 120 beside a bar, and all that comes out of it. */
export default prefab(() => {
  const spBox = picture('reward/starbox');
  const spBoxAnimation = make(Animation, { clips: { in: pop(0.4), yao: shake(0.4, 9) } });
  const [skeleton, skelCaidai] = [make(Skeleton, { data: starBox }), make(Skeleton, { data: stars })];
  const shade = Object.assign(sliced('ui/white'), { color: 0x1d0a3a });
  const opMask = node('mask', { size: everywhere }, [shade]);

  const [[first, slsFirst], [second, slsSecond], [third, slsThird]] = [
    slot('first', -90),
    slot('second', 0),
    slot('third', 90),
  ] as const;
  const preview = node('preview', { x: -95, y: -SIDE / 2 }, [
    make(Animation, {
      clips: { anim_taskbubble_001_in: pop(0.3), anim_taskbubble_003_out2suoxiao: vanish(0.25) },
    }),
    node('back', { y: -66, size: [310, 120] }, [sliced('ui/cell')]),
    node('things', { y: -66 }, [first, second, third]),
  ]);

  const prompt = text(i18nKeys.COMMON_CLICK_ANYWHERE_TO_CONTINUE, {
    fontSize: 36,
    color: colors.white,
    outline: colors.violet,
  });
  const hitSprite = node('prompt', { active: false }, prompt);
  const hitBox = node('hit_box', {}, [hitSprite]);
  const btnClose = make(ScreenButton);

  const made = make(BoxReward, {
    skeleton,
    skelCaidai,
    itemPrefab: reward,
    opMask,
    spBox,
    spBoxAnimation,
    preview,
    hitBox,
    hitSprite,
    btnClose,
    boxRewardPreview1: first,
    boxRewardPreview2: second,
    boxRewardPreview3: third,
    slsRewardPreview1: slsFirst,
    slsRewardPreview2: slsSecond,
    slsRewardPreview3: slsThird,
  });
  const closed = node('box', { size: [SIDE, SIDE] }, [spBox, spBoxAnimation, make(Button)]);
  closed.on('click', made.openPreview, made);
  return node('box_reward', { size: [SIDE, SIDE] }, [
    made,
    opMask,
    closed,
    preview,
    node('stars', { y: -300 }, [
      skelCaidai,
      make(Particles, { data: starShower, frame: 'confetti/star', playOnLoad: false }),
    ]),
    node('opening', {}, [skeleton, hitBox]),
    node('btn_touch', { size: everywhere }, [btnClose, make(BlockInput)]),
  ]);
});
