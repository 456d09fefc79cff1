/*
 * Builds the rankings popup with two tabs, one list for the room and one global. ranking() makes
 * each list with its first three rows and the player's own row ready, while the prefabs for
 * further rows and their places are handed to ActBoardRankPop. Tabs, lists and join tip sit in one
 * container beside the wheel, so either can be shown without the other.
 */
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonHelperTabButton } from '../../ui/buttons/ButtonHelperTabButton.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import { countDown } from '../../ui/widgets/bars.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { bodyLook, inset, picture } from '../../ui/widgets/panel.ts';
import { tabs } from '../../ui/widgets/tabs.ts';
import { label } from '../../ui/widgets/text.ts';
import { wheel } from '../../ui/widgets/wheel.ts';
import { activityPanel } from '../shared/looks.ts';
import { ActBoardRankItemStub } from './ActBoardRankItemStub.ts';
import { ActBoardRankPop } from './ActBoardRankPop.ts';
import rankItemPrefab, { ROW, rankItem } from './act_board_rank_item.prefab.ts';
import { rankingNames } from './rankings.ts';

const size = [750, 1330] as const;
const VIEW = [ROW[0], 580] as const;
/** the middle of the lists */
const MIDDLE = -206;

/**
 * Has the size of a full row but no look of its own, so it can hold a place in the list. RankList
 * reads the ActBoardRankItemStub from its place prefab.
 */
const rankItemStubPrefab = prefab(() => {
  const loader = make(ImageLoader);
  return node('act_board_rank_stub', { size: ROW }, [loader, make(ActBoardRankItemStub, { loader })]);
});

function row(name: string, isOwn = false) {
  const made = rankItem(name, isOwn);
  // RankList.show() takes the loader from the row's node for the avatar, and rankItem() doesn't
  // add one itself.
  made.node.attach(make(ImageLoader));
  return made;
}

function ranking(name: string) {
  const [first, second, third] = ['1st', '2nd', '3rd'].map((place) => row(place));
  const own = row('own', true);
  // The list ends at -290; a row of 112 centred on -364 begins at -308, which leaves 18 between
  // them.
  own.node.y = -VIEW[1] / 2 - 74;
  // Anchored by its top edge to the top of the view, so it grows downwards. With just the three
  // rows it is 3 * 112 + 2 * 6 + 12 = 360 high.
  const content = node('content', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 6, grows: true, padding: { left: 0, right: 0, top: 6, bottom: 6 } }),
    ...[first, second, third].map((row) => row!.node),
  ]);
  const scroll = make(ScrollView, { content });
  const made = node(name, {}, [
    node('list', { size: VIEW }, [scroll, node('view', { size: VIEW }, [make(Mask), content])]),
    own.node,
  ]);
  return { made, scroll, own, first: first!, second: second!, third: third! };
}

/** The rankings of the memorial board. */
export default prefab(() => {
  const closeBtn = closeButton();
  const time = countDown('time', { y: 212 });
  // This order must match rankingNames: the first tab shows the room list and is titled with
  // rankingNames[0].
  const [room, global] = [ranking('room'), ranking('global')];
  const tabView = tabs('tabs', { y: 326, size: [620, 84] }, ['', ''], [room.made, global.made]);
  for (const [i, button] of tabView.node.find('buttons')!.children.entries())
    button.getComponent(ButtonHelperTabButton)!.title = textOf(rankingNames[i as 0 | 1]);

  const tip = label('', { ...bodyLook, fontSize: 32, wrap: 520, overflow: 'shrink' });
  const joinTipsNode = node('join_tip', {}, [
    node('tent', { y: 120, size: [150, 150] }, [picture('hud/rank')]),
    node('text', { y: -20, size: [540, 120] }, tip),
  ]);
  const boxContent = node('rankings', { y: MIDDLE }, [
    tabView.node,
    inset('back', { size: [VIEW[0] + 16, VIEW[1] + 12] }),
    room.made,
    global.made,
    joinTipsNode,
  ]);
  // On the same middle as the lists, but outside boxContent, so hiding that leaves the wheel
  // visible.
  const juhua = wheel({ y: MIDDLE });
  return node('act_board_rank_pop', { size }, [
    make(ActBoardRankPop, {
      closeBtn,
      boxContent,
      juhua,
      svRoomRank: room.scroll,
      svGlobalRank: global.scroll,
      rankItemPrefab,
      rankItemStubPrefab,
      lbRemainTime: time.lbl!,
      tabView,
      joinTipsNode,
      lbJoinTip: tip,
      myRoomRankItem: room.own,
      myGlobalRankItem: global.own,
      roomRankItem1st: room.first,
      roomRankItem2nd: room.second,
      roomRankItem3rd: room.third,
      globalRankItem1st: global.first,
      globalRankItem2nd: global.second,
      globalRankItem3rd: global.third,
    }),
    activityPanel({ look: 'memorial', size, title: i18nKeys.ACT_BOARD_INTEGRAL_RANK, closeBtn }, [
      time.node,
      boxContent,
      juhua,
    ]),
  ]);
});
