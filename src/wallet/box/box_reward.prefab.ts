import { Animation } from '../../engine/motion/Animation.ts';
import { pop, shake, vanish } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Button } from '../../engine/ui/Button.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { BoxReward } from './BoxReward.ts';
import boxRewardItem from './box_reward_item.prefab.ts';
import { caidai, chest } from './chest.ts';

const SIDE = 120;
/** covers the screen wherever the box stands */
const EVERYWHERE = [4000, 4000] as const;

export default prefab((): Node => {
  const skeleton = make(Skeleton, { data: chest });
  const skelCaidai = make(Skeleton, { data: caidai });
  const spBox = picture('reward/starbox');
  const spBoxAnimation = make(Animation, { clips: { in: pop(0.35), yao: shake(0.4, 8) } });
  const slsRewardPreviews = [0, 1, 2].map(() => make(SizeLimitedScaler, { limitedWidth: 76, limitedHeight: 76 }));
  const boxRewardPreviews = slsRewardPreviews.map((scaler, i) =>
    node(`slot${i + 1}`, { x: (i - 1) * 92 }, [node('icon', {}, [make(Sprite), scaler])]),
  );
  const previewAnimation = make(Animation, {
    clips: { anim_taskbubble_001_in: pop(0.3), anim_taskbubble_003_out2suoxiao: vanish(0.2) },
  });
  const preview = node('preview', { y: 120, size: [310, 110], active: false }, [
    previewAnimation,
    sliced('ui/toast'),
    ...boxRewardPreviews,
  ]);
  const hitSprite = node(
    'hit',
    { active: false },
    text(i18nKeys.COMMON_CLICK_ANYWHERE_TO_CONTINUE, { fontSize: 34, color: colors.white, outline: colors.violet }),
  );
  const hitBox = node('hit_box', {}, [hitSprite]);
  const btnClose = make(Button, { pressedScale: 1 });
  const btnPreview = make(ButtonFixed);
  const opMask = node('mask', { size: EVERYWHERE }, [
    make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0x2a1145, alpha: 210 }),
  ]);
  const touch = node('btn_touch', { size: EVERYWHERE }, [btnClose]);
  const box = make(BoxReward, {
    ...{ skeleton, skelCaidai, itemPrefab: boxRewardItem, opMask, spBox, spBoxAnimation, preview, previewAnimation },
    ...{ hitBox, hitSprite, btnClose, btnPreview, boxRewardPreviews, slsRewardPreviews },
  });
  const chestNode = node('box', { size: [SIDE, SIDE] }, [spBoxAnimation, btnPreview, spBox]);
  return node('box_reward', { size: [SIDE, SIDE] }, [
    box,
    opMask,
    chestNode,
    preview,
    node('skeleton', {}, [skeleton]),
    node('caidai', {}, [skelCaidai]),
    hitBox,
    touch,
  ]);
});
