import '../../engine/frames/activities.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { LocalizedLabel } from '../../ui/LocalizedLabel.ts';
import { progressBar } from '../../ui/widgets/bars.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { type Look, label, text } from '../../ui/widgets/text.ts';
import { MakeUpRewardItem } from '../../wallet/rewards/MakeUpRewardItem.ts';
import { indicator } from './indicator.ts';
import { StarLevelUpPop } from './StarLevelUpPop.ts';

const size = [660, 780] as const;
const CELL = 150;
const caption: Look = { fontSize: 28, color: colors.brown, overflow: 'shrink' };

function gift(name: string) {
  const thing = make(Sprite);
  const reward_name = label('', { fontSize: 25, color: colors.brown, wrap: CELL + 16, overflow: 'shrink' });
  const made = make(MakeUpRewardItem, { thing, reward_name });
  node(name, { size: [CELL, CELL] }, [
    made,
    sliced('ui/cell'),
    node('thing', { size: [112, 112] }, [thing]),
    node('name', { y: -CELL / 2 - 33, size: [CELL + 16, 64] }, reward_name),
  ]);
  return made;
}

export default prefab(() => {
  const closeBtn = closeButton();
  const starProgressIndicator = indicator();
  const rewards = ['gift1', 'gift2', 'gift3'].map(gift);
  const progress = progressBar('total', { size: [270, 38] });
  const count = label('', { fontSize: 28, color: colors.white, outline: colors.brown });
  const action = { size: buttonSize.large, y: -276 } as const;
  const getRewardBtn = button(
    'get_reward',
    { color: 'green', ...action },
    text(i18nKeys.STAR_LEVEL_UP_CLAIM, captionLook('green', 42)),
  );
  const goEstateCaption = make(LocalizedLabel, { key: i18nKeys.STAR_LEVEL_UP_GO_ESTATE });
  const goEstateBtn = button('go_estate', { color: 'blue', ...action }, [
    label('', captionLook('blue', 36)),
    goEstateCaption,
  ]);
  const growth_fund_btn = make(ButtonFixed);
  const growth_fund_red = redDot({ x: 40, y: 40 });
  const fund = node('growth_fund', { x: 236, y: -276, size: [96, 96] }, [
    growth_fund_btn,
    picture('hud/fund'),
    growth_fund_red,
  ]);
  const root = panel({ size, title: text(i18nKeys.STAR_LEVEL_UP_TITLE, titleLook), closeBtn }, [
    make(StarLevelUpPop, {
      closeBtn,
      progress,
      count,
      getRewardBtn,
      goEstateBtn,
      goEstateCaption,
      growth_fund_btn,
      growth_fund_red,
      starProgressIndicator,
      rewards,
    }),
    inset('gifts', { y: 6, size: [560, 290] }, [
      node('caption', { y: 106, size: [500, 44] }, [
        text(i18nKeys.STAR_LEVEL_UP_NEXT_GIFTS, { fontSize: 32, color: colors.brown, overflow: 'shrink' }),
      ]),
      node('row', { y: 4, size: [0, CELL] }, [
        make(Layout, { kind: 'row', gap: 20, grows: true }),
        ...rewards.map((reward) => reward.node),
      ]),
    ]),
    // two bars with stars: since the last chest, and all that there are
    node('since_last', { y: 176, size: [420, 36] }, label(textOf(['这个宝箱的星星', 'Stars for this chest']), caption)),
    node('total', { x: 146, y: -186 }, [progress.node, node('count', { y: 1 }, count)]),
    node(
      'total_caption',
      { x: -142, y: -186, size: [264, 36] },
      label(textOf(['星星总数', 'Stars in total']), caption),
    ),
    getRewardBtn.node,
    goEstateBtn.node,
    fund,
    starProgressIndicator.node, // last, since its chest opens over all
  ]);
  root.name = 'star_level_up';
  return root;
});
