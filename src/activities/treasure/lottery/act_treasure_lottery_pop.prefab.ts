import '../../../engine/frames/activities.gen.ts';
import { Mask } from '../../../engine/Mask.ts';
import { Skeleton } from '../../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { Layout } from '../../../engine/ui/Layout.ts';
import { ScrollView } from '../../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../../ui/i18n/languages.ts';
import { type ButtonColor, captionLook, closeButton } from '../../../ui/widgets/button.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { inset, picture } from '../../../ui/widgets/panel.ts';
import { priceButton } from '../../../ui/widgets/price.ts';
import { label, text } from '../../../ui/widgets/text.ts';
import { activityPanel } from '../../shared/looks.ts';
import { counter } from '../counter.ts';
import { ActTreasureLotteryPop } from './ActTreasureLotteryPop.ts';
import { chestFigure } from './chestFigure.ts';
import itemPrefab, { SIDE } from './lottery_prize.prefab.ts';

const size = [750, 1270] as const;
const PER_ROW = 5;
const GAP = 8;
const VIEW = [PER_ROW * (SIDE + GAP) - GAP, 3 * (SIDE + GAP) + 8] as const;

const drawButton = (name: string, x: number, color: ButtonColor, key: TextKey, tickets: number) =>
  priceButton(name, { x, y: -504, color, size: [318, 138], words: [text(key, captionLook(color, 40))] }, [
    picture('prop_icon/prop_4_2_1'),
    label(`×${tickets}`, captionLook(color, 34)),
  ]);

export default prefab(() => {
  const closeBtn = closeButton();
  const spineTreasure = make(Skeleton, { data: chestFigure });
  const boxContent = node('prizes', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, {
      kind: 'row',
      perRow: PER_ROW,
      gap: GAP,
      grows: true,
      padding: { left: 0, right: 0, top: 8, bottom: 8 },
    }),
  ]);
  const svContent = make(ScrollView, { content: boxContent });
  const btnInfo = make(ButtonFixed);
  const tickets = counter('tickets', 'prop_icon/prop_4_2_1');
  Object.assign(tickets.made, { y: -372, scale: 1.25 });
  const [btnGetOne, btnGetTen] = [
    drawButton('draw_one', -172, 'blue', i18nKeys.ACT_TREASURE_DRAW_ONCE, 1),
    drawButton('draw_ten', 172, 'green', i18nKeys.ACT_TREASURE_DRAW_TEN_TIMES, 10),
  ];
  const written = { fontSize: 34, color: colors.brown, align: 'left', overflow: 'shrink' } as const;
  return node('act_treasure_lottery_pop', { size }, [
    make(ActTreasureLotteryPop, {
      closeBtn,
      svContent,
      boxContent,
      itemPrefab,
      btnInfo,
      btnGetOne,
      btnGetTen,
      spineTreasure,
      lbMyLottery: tickets.number,
    }),
    activityPanel(
      {
        look: 'treasure',
        size,
        closeBtn,
        title: ['魔法师的宝箱', "The Wizard's Chest"],
        figure: node('chest', { y: -20 }, [spineTreasure]),
      },
      [
        node('heading', { x: 12 - VIEW[0] / 2, y: 152, size: [400, 46], anchor: [0, 0.5] }, [
          text(i18nKeys.ACT_TREASURE_CUR_REWARDS, written),
        ]),
        node('chances', { x: VIEW[0] / 2 - 110, y: 152, size: [220, 64] }, [
          btnInfo,
          node(
            'words',
            { x: -26, size: [160, 42] },
            text(i18nKeys.ACT_TREASURE_PROB_SHOW, { ...written, fontSize: 28, align: 'right' }),
          ),
          node('icon', { x: 84, size: [46, 46] }, [picture('ui/info')]),
        ]),
        inset('back', { y: -96, size: [VIEW[0] + 24, VIEW[1] + 16] }),
        node('list', { y: -96, size: VIEW }, [svContent, node('view', { size: VIEW }, [make(Mask), boxContent])]),
        tickets.made,
        btnGetOne.node,
        btnGetTen.node,
      ],
    ),
  ]);
});
