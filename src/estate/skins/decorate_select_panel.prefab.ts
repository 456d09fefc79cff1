import '../../engine/frames/estate.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { fadeOut, pop, pulse, slideOut } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Button } from '../../engine/ui/Button.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { IconLabelButton } from '../../ui/buttons/IconLabelButton.ts';
import { ScreenButton } from '../../ui/buttons/ScreenButton.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { DecorateSelectItem } from './DecorateSelectItem.ts';
import { DecorateSelectPanel } from './DecorateSelectPanel.ts';

const CARD = [244, 286] as const;
const BUTTON = [208, 92] as const;
const ITEMS = 3;

function buyButton() {
  const spIcon = make(Sprite);
  const lbText = label('', { fontSize: 38, outline: 0x2c6d14 });
  const made = make(IconLabelButton, { spIcon, lbText });
  priceButton(
    'btn_buy',
    { y: -CARD[1] / 2 - 22, size: BUTTON, color: 'green' },
    [spIcon, lbText],
    [made, node('free', { y: 5, size: [BUTTON[0] - 40, 56] }, text(i18nKeys.DECORATE_FREE, captionLook('green', 36)))],
  );
  return made;
}
function dressButton() {
  const lbText = text(i18nKeys.DECORATE_DECORATE, captionLook('orange', 34));
  const made = make(IconLabelButton, { lbText });
  node('btn_dress', { y: -CARD[1] / 2 - 22, size: BUTTON }, [
    make(ButtonFixed),
    made,
    sliced('ui/button_orange'),
    node('caption', { y: 5, size: [BUTTON[0] - 60, 56] }, lbText),
  ]);
  return made;
}

function selectItem(_: unknown, i: number) {
  const selectedBg = node('selected', { size: CARD }, [sliced('ui/order_mark')]);
  const selectEff = node('rays', { y: 18, size: [230, 230] }, [
    picture('effect/glow'),
    make(Animation, { clips: { pulse: pulse(1.6, 1.08) }, playOnLoad: true }),
  ]);
  const completeIcon = node('worn', { x: CARD[0] / 2 - 22, y: CARD[1] / 2 - 22, size: [60, 60] }, [picture('ui/done')]);
  const spUnit = make(Sprite);
  const starNumLabel = label('', { fontSize: 32, outline: colors.brown, align: 'left' });
  const rewardStarNode = node('star', { x: -CARD[0] / 2 + 16, y: CARD[1] / 2 - 30 }, [
    node('icon', { x: 18, size: [50, 50] }, [picture('property/2-1')]),
    node('number', { x: 46, anchor: [0, 0.5] }, starNumLabel),
  ]);
  const btnSelect = make(Button);
  const [btnBuy, btnDress] = [buyButton(), dressButton()];
  const anim = make(Animation, {
    clips: { anim_kuang_in1: pop(0.42), anim_kuang_chuchang: slideOut('bottom', 0.3, 300) },
  });
  const made = make(DecorateSelectItem, {
    selectedBg,
    completeIcon,
    selectEff,
    spUnit,
    rewardStarNode,
    starNumLabel,
    btnBuy,
    btnDress,
    btnSelect,
    anim,
  });
  node(`item${i + 1}`, { x: (i - 1) * (CARD[0] + 16), y: 235, size: CARD }, [
    made,
    node('box', { size: CARD }, [
      anim,
      node('card', { size: CARD }, [
        btnSelect,
        sliced('ui/cell'),
        selectedBg,
        selectEff,
        node('unit', { y: 22, size: [216, 216] }, [spUnit, make(PathSprite)]),
        rewardStarNode,
        completeIcon,
      ]),
      btnBuy.node,
      btnDress.node,
    ]),
  ]);
  return made;
}

/** The name of the skin, and the stars that it would bring. */
function description() {
  const skinName = label('', { fontSize: 36, color: colors.violet });
  const starNumLabel = label('', { fontSize: 36, color: colors.violet });
  const starRewardNode = node('reward', { size: [0, 60] }, [
    make(Layout, { kind: 'row', gap: 4, grows: true }),
    node('text', {}, text(i18nKeys.DECORATE_SKIN_STAR_TIPS, { fontSize: 26, color: colors.brown })),
    node('star', { size: [48, 48] }, [picture('property/2-1')]),
    node('number', {}, starNumLabel),
  ]);
  const back = node('back', { size: [0, 84] }, [sliced('ui/panel')]);
  const line = node('line', { y: 2, size: [0, 60] }, [
    make(Layout, { kind: 'row', gap: 4, grows: true }),
    node('name', {}, skinName),
    starRewardNode,
  ]);
  line.on('size-changed', () => {
    back.width = line.width + 70;
  });
  const anim = make(Animation, {
    clips: { anim_tongyong_shengji_001_chuxian: pop(0.35), anim_tongyong_shengji_002_xiaoshi: fadeOut(0.25) },
  });
  const hint = text(i18nKeys.RANK_UP_CLOSE_TIPS, { fontSize: 32, color: colors.white, outline: colors.violet });
  node('description', { y: 460 }, [anim, back, line, node('hint', { y: 72 }, hint)]);
  return { anim, skinName, starRewardNode, starNumLabel };
}

/** The skins of a unit, below the estate in which one sees them. */
export default prefab(() => {
  const btnMask = make(ScreenButton);
  const items = Array.from({ length: ITEMS }, selectItem);
  const { anim, ...parts } = description();
  const cover = node('cover', { active: false }, [whole(), make(BlockInput)]);
  return node('decorate_select_panel', {}, [
    whole(),
    make(DecorateSelectPanel, { btnMask, items, anim, cover, ...parts }),
    node('mask', {}, [whole(), btnMask]),
    node('box', { size: [810, 500], anchor: [0.5, 0] }, [
      make(Widget, { bottom: 30, clear: true }),
      anim.node,
      ...items.map((item) => item.node),
    ]),
    cover,
  ]);
});
