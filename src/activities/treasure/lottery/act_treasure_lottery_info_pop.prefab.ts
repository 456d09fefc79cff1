import '../../../engine/frames/activities.gen.ts';
import type { FrameName } from '../../../engine/frames.gen.ts';
import type { Label } from '../../../engine/Label.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { Layout } from '../../../engine/ui/Layout.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../../ui/i18n/textOf.ts';
import { closeButton } from '../../../ui/widgets/button.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { bodyLook, inset, panel, picture, titleLook } from '../../../ui/widgets/panel.ts';
import { label, text } from '../../../ui/widgets/text.ts';
import { ActTreasureLotteryInfoPop } from './ActTreasureLotteryInfoPop.ts';
import itemPrefab, { SIDE } from './lottery_prize.prefab.ts';

const PER_ROW = 5;
const GAP = 8;
const WIDTH = PER_ROW * (SIDE + GAP) - GAP;
const size = [WIDTH + 90, 700] as const;

function chance(name: string, x: number, mark: FrameName, words: Label) {
  const number = label('', { fontSize: 42, color: colors.violet });
  const made = inset(name, { x, y: 205, size: [WIDTH / 2 - 8, 130] }, [
    node('mark', { x: -106, size: [88, 88] }, [picture(mark)]),
    node('words', { x: 46, y: 28, size: [190, 40] }, words),
    node('share', { x: 46, y: -24 }, [
      make(Layout, { kind: 'row', gap: 2, grows: true }),
      node('number', {}, number),
      node('percent', {}, label('%', { fontSize: 34, color: colors.violet })),
    ]),
  ]);
  return { made, number };
}

export default prefab(() => {
  const closeBtn = closeButton();
  const look = { ...bodyLook, fontSize: 32, overflow: 'shrink' } as const;
  const best = chance('best', -WIDTH / 4 - 4, 'treasure/best', label(textOf(['大奖', 'Top Prize']), look));
  const rare = chance('rare', WIDTH / 4 + 4, 'treasure/rare', text(i18nKeys.ACT_TREASURE_RARE, look));
  const boxContent = node('prizes', { y: 118, size: [WIDTH, 0], anchor: [0.5, 1] }, [
    make(Layout, { kind: 'row', perRow: PER_ROW, gap: GAP, grows: true }),
  ]);
  return node('act_treasure_lottery_info_pop', { size }, [
    make(ActTreasureLotteryInfoPop, {
      closeBtn,
      itemPrefab,
      boxContent,
      lbRareProbability: rare.number,
      lbBestProbability: best.number,
    }),
    panel({ size, title: text(i18nKeys.ACT_TREASURE_PROB_SHOW, titleLook), closeBtn }, [
      best.made,
      rare.made,
      boxContent,
    ]),
  ]);
});
