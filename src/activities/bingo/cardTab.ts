import { Mask } from '../../engine/Mask.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { ViewStack } from '../../ui/views/ViewStack.ts';
import { progressBar } from '../../ui/widgets/bars.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { toggle } from '../../ui/widgets/toggle.ts';
import { wheel } from '../../ui/widgets/wheel.ts';
import { BingoLotteryStepRewardPanel } from './BingoLotteryStepRewardPanel.ts';
import { BingoLotteryView } from './BingoLotteryView.ts';
import gridPrefab from './bingo_cell.prefab.ts';
import stepRewardItemPrefab from './bingo_level.prefab.ts';
import rewardItemPrefab from './bingo_line_reward.prefab.ts';
import { cardLights } from './cardClips.ts';
import { twoLooks } from './twoLooks.ts';

/** where the card's cells and prizes are placed from */
const CARD = { y: 26 };
const LADDER = [140, 474] as const;
const MAIN = [330, 108] as const;

/** The ladder stands left of the cells, above the prize of a diagonal. */
function ladder() {
  const boxSteps = node('steps', { size: LADDER });
  const scroll = make(ScrollView, { content: boxSteps });
  const lbProgress = label('', { fontSize: 30, outline: colors.brown });
  const progress = progressBar('progress', { y: 368, size: [690, 40] });
  progress.node.add(node('number', { y: 1 }, lbProgress));
  return make(BingoLotteryStepRewardPanel, {
    progressBar: progress,
    lbProgress,
    boxSteps,
    scroll,
    stepRewardItemPrefab,
  });
}

/** The card with its ladder and the buttons. */
export function cardTab(): BingoLotteryView {
  const { either, host } = twoLooks();
  const panel = ladder();
  const { boxSteps, progressBar: progress, scroll } = panel;
  const gridBox = node('grid_box', CARD);
  const gridSkeleton = make(Skeleton, { data: cardLights });
  const caption = (words: readonly [string, string]) => label(textOf(words), captionLook('green', 42));
  const main = { y: -352, color: 'green', size: MAIN } as const;
  const btnClaim = priceButton('draw', { ...main, x: -40 }, [
    picture('prop_icon/prop_4_6_1'),
    caption(['抽一次', 'Draw']),
  ]);
  const btnRefresh = button('refresh', main, caption(['换新卡', 'New Card']));
  const btnBuy = button('buy', { ...main, y: -358 }, caption(['获取宾果券', 'Get Tickets']));
  btnBuy.node.add(
    node('tip', { y: 76, size: [560, 38] }, [
      text(i18nKeys.BINGO_GOTO_MERGE_TIP, { fontSize: 28, color: colors.brown, overflow: 'shrink' }),
    ]),
  );
  const tgSkip = toggle('skip', { x: 240, y: -336, scale: 0.8 });
  tgSkip.node.add(
    node('name', { y: -52, size: [200, 40] }, [
      label(textOf(['跳过动画', 'Skip animation']), { fontSize: 32, color: colors.brown, overflow: 'shrink' }),
    ]),
  );
  const loading = wheel();
  const loaded = node('loaded', {}, [
    node('ladder', {}, [
      panel,
      progress.node,
      node('view', { x: -299, y: CARD.y + 64, size: LADDER }, [scroll, make(Mask), boxSteps]),
    ]),
    node('tray', { y: CARD.y + 64, size: [480, 486] }, either(['bingo/tray_1', 'bingo/tray_2'], 'sliced')),
    gridBox,
    node('lights', CARD, [node('light', {}, [gridSkeleton])]),
    ...[btnClaim, btnRefresh, btnBuy, tgSkip].map((made) => made.node),
  ]);
  const viewStack = make(ViewStack, {
    viewStacks: [
      { name: 'loading', nodes: [loading] },
      { name: 'loaded', nodes: [loaded] },
    ],
  });
  const view = make(BingoLotteryView, {
    btnClaim,
    btnRefresh,
    btnBuy,
    stepRewardPanel: panel,
    gridPrefab,
    rewardItemPrefab,
    gridBox,
    viewStack,
    gridSkeleton,
    tgSkip,
    host,
  });
  node('card', {}, [view, viewStack, host, loading, loaded]);
  return view;
}
