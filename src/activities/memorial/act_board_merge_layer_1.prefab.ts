/*
 * Puts together the memorial board's screen: scenery, merge board, gift queue, score panel, rank
 * entry and bottom bar. The helpers make components before the nodes that carry them, because
 * components are handed references to one another as fields. ActBoardMergeLayer gets the main
 * parts by reference, while TallScreen gets the groups in grounded, which are also children of the
 * layer.
 */
import { Gift } from '../../board/gifts/Gift.ts';
import giftQueue from '../../board/gifts/gift_queue.prefab.ts';
import fillTips from '../../board/hints/prod_fill_tips.prefab.ts';
import { boardView } from '../../board/screen/board.ts';
import { boardSwitch, bottomBar } from '../../board/screen/bottomBar.ts';
import { TallScreen } from '../../board/screen/TallScreen.ts';
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { pulse } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { ScrollViewHelperResize } from '../../ui/scroll/ScrollViewHelperResize.ts';
import { numberBar } from '../../ui/widgets/bars.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { layer } from '../../ui/widgets/layer.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { colours } from '../shared/colours.gen.ts';
import { band, scenery } from '../shared/looks.ts';
import { ActBoardMergeLayer } from './ActBoardMergeLayer.ts';
import { ActBoardRankEntry } from './ActBoardRankEntry.ts';
import { ActBoardScoreGetTip } from './ActBoardScoreGetTip.ts';
import { ActBoardScorePanel } from './ActBoardScorePanel.ts';

/**
 * Leaves 88 on either side of the middle: the bar covers y 22 to 66 and the rewards -78 to 14.
 */
const HEIGHT = 176;
const MEDAL = 'thing/116-1';
/** where the bar and the rewards begin, behind the medal */
const BEGIN = 122;
const CELL = 84;

/** How far the score is, beside the medal that explains it; below that what the level brings. */
function scorePanel(): Node {
  const btn = make(ButtonFixed);
  // The same button is a component of the medal and the field that the tip listens on.
  const icon = node('medal', { size: [104, 104] }, [btn, picture(MEDAL), make(ActBoardScoreGetTip, { btn })]);
  icon.attach(make(Widget, { left: 10, centerY: 0 }));

  const progressWN = numberBar('progress', { y: 44, size: [318, 44] });
  // Left and right together make the bar span 645 - 122 - 98 = 425. The ladder takes the rightmost
  // 95, 84 and a margin of 11, so a gap of 3 remains.
  progressWN.node.attach(make(Widget, { left: BEGIN, right: 98 })); // up to the gift
  const rewards = [0, 1, 2].map((i) => smallRewardItem(`reward_${i + 1}`, { size: [CELL, CELL] }));
  // Starts without width and grows with its cells; anchored at its left edge, it grows to the
  // right.
  const row = node('rewards', { size: [0, CELL], anchor: [0, 0.5] }, [
    make(Layout, { kind: 'row', gap: 8, grows: true }),
    ...rewards.map((cell) => cell.node),
  ]);
  // Three cells and two gaps of 8 give 3 * 84 + 16 = 268, so the mask leaves room for exactly one
  // full set.
  const rewardHead = node('reward_head', { y: -32, size: [3 * CELL + 16, CELL + 8] }, [
    make(Mask),
    make(Widget, { left: BEGIN }),
    row,
  ]);
  // In the same place as reward_head; ActBoardScorePanel.refresh() shows one and hides the other.
  const full = node('full', { y: -32, size: [260, 60] }, [
    make(Widget, { left: BEGIN }),
    text(i18nKeys.ACT_BOARD_COMPLETE, { fontSize: 44, color: colours.memorial.deep, overflow: 'shrink' }),
  ]);

  const info = make(ButtonFixed);
  const ladder = node('ladder', { y: 46, size: [84, 84] }, [
    info,
    node('gift', { size: [66, 66] }, [picture('icon/gift')]),
  ]);
  ladder.attach(make(Widget, { right: 11 }));
  const get = button('get', { y: -38, color: 'green', size: [136, 80] }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green')),
  ]);
  // ButtonHelperCanGray is required: ActBoardScorePanel looks it up on this node to disable and
  // enable the claim.
  for (const part of [
    make(Widget, { right: 14 }),
    make(ButtonHelperCanGray),
    make(Animation, { clips: { ready: pulse(1.2, 1.06) }, playOnLoad: true }),
  ])
    get.node.attach(part);

  const resize = make(ScrollViewHelperResize);
  const made = node('score', { size: [645, HEIGHT] }, [
    make(ActBoardScorePanel, { icon, progressWN, full, rewardHead, info, rewards, get, iconSpriteFrame: MEDAL }),
    make(ScrollView, { content: row, horizontal: true, vertical: false, elastic: false }),
    resize,
    band('memorial'),
    progressWN.node,
    rewardHead,
    full,
    icon,
    ladder,
    get.node,
  ]);
  // Set only now, because the node has to contain resize and resize has to know the node.
  resize.nodeList = [made];
  return made;
}

/** The cup, with the player's rank on it. */
function rankEntry(): Node {
  // Empty here, and shared: ActBoardRankEntry holds it as a field and the number node carries it.
  const lbMyRank = label('', { fontSize: 30, outline: colors.brown, overflow: 'shrink' });
  return node('rank_entry', { y: 46, size: [104, 100] }, [
    make(ButtonFixed),
    make(ActBoardRankEntry, { lbMyRank }),
    node('cup', { y: 4, size: [96, 96] }, [picture('hud/rank')]),
    node('rank', { y: -34, size: [84, 42] }, [
      sliced('ui/counter'),
      node('number', { y: 1, size: [70, 36] }, lbMyRank),
    ]),
  ]);
}

/** The screen of the memorial board. */
export default prefab(() => {
  const bgNode = scenery('memorial');
  const board = boardView();
  const cache = giftQueue.build();
  const score = scorePanel();
  const rankNode = node('rank_area', { size: [128, 200] }, [
    rankEntry(),
    boardSwitch('to_main', BOARD_ID.MAIN, 'hud/producers', { y: -54, scale: 0.78 }),
  ]);
  // bottomBar() returns a component that sits inside the bar, so the bar itself is reached as its
  // node's parent.
  const description = bottomBar();
  const grounded = [
    node('game_node', { y: -65 }, [board.node, fillTips.build()]),
    node('head', { y: 532, size: [790, 200] }, [make(Layout, { kind: 'row' }), cache, score, rankNode]),
    description.node.parent!,
  ];
  return layer('act_board_merge_layer_1', [
    make(ActBoardMergeLayer, {
      bgNode,
      rankNode,
      gift: cache.findComponent(Gift)!,
      cache,
      scorePanel: score,
      boardView: board,
      description,
    }),
    make(TallScreen, { grounded }),
    bgNode,
    ...grounded,
  ]);
});
