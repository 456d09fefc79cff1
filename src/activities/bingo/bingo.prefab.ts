import { make, node, prefab } from '../../engine/prefab.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { countDown } from '../../ui/widgets/bars.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { BingoPop } from './BingoPop.ts';
import { BingoTabButton } from './BingoTabButton.ts';
import { BingoTabView } from './BingoTabView.ts';
import { cardTab } from './cardTab.ts';
import { missionsTab, shopTab } from './lists.ts';
import { twoLooks } from './twoLooks.ts';

const size = [786, 1290] as const;
const TOP = size[1] / 2;
const TABS = TOP - 408;

/** a tab, and how much wider it is while it is selected */
const TAB = [212, 94] as const;
const MORE = 70;

function tabButton(words: TextPair, i: number, pageType: readonly number[]): BingoTabButton {
  const face = (name: string, frame: 'ui/tab_on' | 'ui/tab_off', width: number, color: number) =>
    node(name, { x: name === 'on' ? ((1 - i) * MORE) / 2 : 0, size: [width, TAB[1]] }, [
      sliced(frame),
      node('name', { y: -2, size: [width - 36, 48] }, [
        label(textOf(words), { fontSize: 34, color, overflow: 'shrink' }),
      ]),
    ]);
  const on = face('on', 'ui/tab_on', TAB[0] + MORE - 6, colors.brown);
  const off = face('off', 'ui/tab_off', TAB[0] - 6, colors.white);
  const made = make(BingoTabButton, { on, off, pageType });
  const place = { x: (i - 1) * (TAB[0] + MORE / 2), size: TAB };
  node(`tab${i}`, place, [make(ButtonFixed, { pressedScale: 0.97 }), made, off, on]);
  return made;
}

/** The bingo: its scenery with the tickets at the top, and the three tabs below. */
export default prefab(() => {
  const { host, panel } = twoLooks();
  const closeBtn = closeButton();
  const cd = countDown('time', { x: -240, y: TOP - 96 });
  const ticketNum = label('0', { fontSize: 48, outline: colors.brown });
  const nodes = [missionsTab(), cardTab(), shopTab()];
  for (const tab of nodes) Object.assign(tab.node, { y: -214, active: false });
  const { PAGE_TYPE_1016, PAGE_TYPE_1017, PAGE_TYPE_1018, PAGE_TYPE_1019, PAGE_TYPE_1020, PAGE_TYPE_1021 } = PAGE_TYPE;
  const tabs = [
    tabButton(['任务', 'Missions'], 0, [PAGE_TYPE_1016, PAGE_TYPE_1019]),
    tabButton(['宾果卡', 'Card'], 1, [PAGE_TYPE_1017, PAGE_TYPE_1020]),
    tabButton(['商店', 'Shop'], 2, [PAGE_TYPE_1018, PAGE_TYPE_1021]),
  ];
  const gift_redDot = redDot({ x: TAB[0] / 2 - 14, y: TAB[1] / 2 - 12 });
  tabs[2]!.node.add(gift_redDot);
  const tabView = make(BingoTabView, { viewNodes: nodes.map((tab) => tab.node) });
  const titles: readonly TextPair[] = [
    ['宾果任务', 'Bingo Missions'],
    ['幸运宾果', 'Lucky Bingo'],
    ['宾果商店', 'Bingo Shop'],
  ];
  const txtNode = node(
    'titles',
    { y: 6 },
    titles.map((words, i) =>
      node(`title${i}`, { size: [400, 62] }, [
        label(textOf(words), { fontSize: 46, outline: colors.brown, overflow: 'shrink' }),
      ]),
    ),
  );
  const framed = panel({ size, title: ['', ''], closeBtn }, [
    cd.node,
    node('tickets', { x: 236, y: TOP - 116, size: [200, 76] }, [
      sliced('ui/pill'),
      node('icon', { x: -72, y: 4, size: [96, 96] }, [picture('prop_icon/prop_4_6_1')]),
      node('count', { x: 26, y: 2 }, ticketNum),
    ]),
    node('tabs', { y: TABS }, [
      tabView,
      node(
        'buttons',
        {},
        tabs.map((tab) => tab.node),
      ),
    ]),
    ...nodes.map((tab) => tab.node),
  ]);
  const title = framed.find('title_back')!;
  title.add(txtNode);
  title.y = TOP - 10;
  return node('bingo', { size }, [
    make(BingoPop, { closeBtn, cd, ticketNum, gift_redDot, txtNode, tabView, host, nodes }),
    host,
    framed,
  ]);
});
