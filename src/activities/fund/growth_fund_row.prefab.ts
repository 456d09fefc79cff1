import '../../engine/frames/activities.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Bar } from '../../engine/ui/Bar.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { MakeUpRewardItem } from '../../wallet/rewards/MakeUpRewardItem.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { GrowthFundStarBoxItem } from './GrowthFundStarBoxItem.ts';

const size = [650, 154] as const;
const CELL = 122;
const RAIL = 70 - size[0] / 2;
const LENGTH = 126;
const tinted = (color: number) => Object.assign(sliced('ui/cell'), { color });

/** One level: its stars on the rail at the left, what it pays, and whether one has it. */
export default prefab(() => {
  const slots = [0, 1].map((i) => {
    const cell = smallRewardItem('make_up_reward', { size: [CELL, CELL] }, MakeUpRewardItem);
    return node(`slot${i + 1}`, { x: i * (CELL + 14) - 96 }, [
      node('bg_special', { size: [CELL + 14, CELL + 14] }, [tinted(0xd9a4ff)]),
      node('bg_normal', { size: [CELL + 8, CELL + 8] }, [sliced('ui/cell')]),
      cell.node,
    ]);
  });
  const star_num = label('', { fontSize: 32, color: colors.white, outline: colors.brown });
  const bar = node('bar', { y: 3 - LENGTH / 2, anchor: [0.5, 0], size: [20, 0] }, [sliced('ui/bar_fill')]);
  const progressBar = make(Bar, { bar, totalLength: LENGTH - 6, vertical: true });
  const claimBtn = button('claim', { x: 226, color: 'green', size: [164, 84] }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 32)),
  ]);
  const [gold, plain] = [
    node('bg_gold', { x: 40, size: [560, 142] }, [tinted(0xfff0b8)]),
    node('bg_normal', { x: 40, size: [560, 142] }, [sliced('ui/cell')]),
  ];
  const claimed = node('claimed', { x: 226, size: [80, 68] }, [picture('ui/check')]);
  const lock = node('lock', { x: 226, size: [62, 70] }, [picture('ui/padlock')]);
  return node('growth_fund_row', { size }, [
    node('star_progress_node', { size }, [
      make(GrowthFundStarBoxItem, {
        bg_gold: gold,
        bg_normal: plain,
        star_num,
        star_reward: slots,
        claimBtn,
        claimed,
        lock,
        progressBar,
      }),
      gold,
      plain,
      // from below the star of the level before, whose number it must not cover, to this one
      node('rail', { x: RAIL, y: LENGTH / 2, size: [24, LENGTH] }, [progressBar, sliced('ui/bar_back'), bar]),
      node('star', { x: RAIL, size: [92, 92] }, [picture('property/2-1'), node('number', { y: -4 }, star_num)]),
      ...slots,
      lock,
      claimed,
      claimBtn.node,
    ]),
  ]);
});
