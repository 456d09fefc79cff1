/*
 * Builds the popup with the rankings of friends, players and regions. Three functions, friends,
 * players and regions, each make one box and return it with its parts under the names that RankPop
 * is given, so that the results can be spread into one object. The boxes lie over each other in
 * one node, and the tabs above choose between them. For the long lists the popup gets prefabs of
 * two kinds: light stubs that keep the places, and full rows that are bound to them.
 */
import { colours } from '../../activities/shared/colours.gen.ts';
import { activityTitle } from '../../activities/shared/looks.ts';
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { beat, on, pop, pulse } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { Toggle, ToggleGroup } from '../../engine/ui/Toggle.ts';
import { FriendsDrawing } from '../../ui/friends/FriendsDrawing.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import { avatar } from '../../ui/widgets/avatar.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { wheel } from '../../ui/widgets/wheel.ts';
import { RankAreaItemStub } from './RankAreaItemStub.ts';
import { RankPop } from './RankPop.ts';
import { RankPopItemStub } from './RankPopItemStub.ts';
import { periodEnd, playerRow, ROW, regionRow } from './rankParts.ts';

const size = [750, 1320] as const;
/**
 * 8 more than a row at either side, which makes 670.
 */
const WIDE = ROW[0] + 16;
/** the upper edge of what lies below the tabs, and the lower edge of the panel's paper */
const [TOP, BOTTOM] = [474, -624];

/**
 * playerRow returns the component, so its node is taken from it here.
 */
const globalRankPrefab = prefab(() => playerRow('player').node);
const areaRankPrefab = prefab(() => regionRow('region').node);
/**
 * A place has the same size as a row, so the list keeps its full length while only a few rows
 * exist.
 */
const globalRankStubPrefab = prefab(() => {
  // The loader belongs to the place and not to the row, because a row may be bound to another
  // place later while the picture still belongs to this player.
  const loader = make(ImageLoader);
  return node('player_place', { size: ROW }, [loader, make(RankPopItemStub, { loader })]);
});
/**
 * Needs no loader, as the row of a region shows no player's picture.
 */
const areaRankStubPrefab = prefab(() => node('region_place', { size: ROW }, [make(RankAreaItemStub)]));

// ---- tabs

function tab(name: string, title: TextPair): Toggle {
  // Each face is built whole, with its own size, caption and colour, so switching a tab only means
  // showing or hiding the mark.
  const face = (isOn: boolean) =>
    node(isOn ? 'bgOn' : 'bgOff', { size: isOn ? [232, 98] : [212, 84] }, [
      sliced(isOn ? 'ui/tab_on' : 'ui/tab_off'),
      node('name', { y: -2, size: [190, 50] }, [
        label(textOf(title), {
          fontSize: isOn ? 36 : 30,
          color: isOn ? colors.brown : colors.white,
          overflow: 'shrink',
        }),
      ]),
    ]);
  const mark = face(true);
  const made = make(Toggle, { mark, pressedScale: 0.97 });
  const bgOff = face(false);
  // The tab is anchored at its lower edge, and each face is raised by half its own height: 84 / 2
  // = 42 and 98 / 2 = 49. Both therefore stand on the same line, and the face of a chosen tab
  // reaches 14 higher than the others.
  node(name, { size: [212, 84], anchor: [0.5, 0] }, [
    made,
    Object.assign(bgOff, { y: 42 }),
    Object.assign(mark, { y: 49 }),
  ]);
  // The node made above is not returned, since it is reached through the toggle's own node.
  return made;
}

/** A long list below some nodes of its own. */
function list(name: string, top: number, bottom: number, above: readonly Node[]) {
  // For the players this is 474 - (-498) = 972. Both edges are given in the coordinates of the
  // box, with up as positive.
  const height = top - bottom;
  // The view is 12 lower than the list, 960 for the players, so its top lies at 972 / 2 - 6 = 480.
  // The content hangs from there and grows downwards with its rows.
  const content = node('content', { y: height / 2 - 6, size: [ROW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 6, grows: true, padding: { left: 0, right: 0, top: 8, bottom: 8 } }),
    ...above,
  ]);
  const scroll = make(ScrollView, { content });
  // The inset is placed by its middle, for the players at (474 - 498) / 2 = -12.
  inset(name, { y: (top + bottom) / 2, size: [WIDE, height] }, [
    scroll,
    node('view', { size: [ROW[0], height - 12] }, [make(Mask), content]),
  ]);
  // The popup needs the scroll view and not the inset; the inset is still reached as its node.
  return scroll;
}

// ---- all players

function podium() {
  // Makes one head with its loader and a name below it. The name's y follows from the size of the
  // head: for the first, 76 - 86 - 10 = -20.
  const place = (x: number, y: number, side: number) => {
    const head = avatar(side, { x, y });
    const loader = make(ImageLoader);
    // The loader sits on the node of the head, so loader.node.active shows or hides the head of a
    // place that nobody holds. The name is a node of its own and does not go with it.
    head.node.attach(loader);
    const nick = label('', { fontSize: 28, color: colors.white, outline: colours.rank.ink, overflow: 'shrink' });
    return {
      loader,
      nick,
      nodes: [head.node, node('name', { x, y: y - side / 2 - 10, size: [190, 38] }, nick)],
    };
  };
  // The first stands highest in the middle with the largest head, the second to his left and the
  // third to his right, lowest of all.
  const [first, second, third] = [place(0, 76, 172), place(-212, 28, 144), place(212, -2, 144)] as const;
  const made = node('podium', { size: [ROW[0], 392] }, [
    node('visual', {}, [
      node('steps', { size: [ROW[0], 388] }, [picture('rank/podium')]),
      ...first.nodes,
      ...second.nodes,
      ...third.nodes,
      node('crown', { y: 162, size: [76, 76] }, [
        picture('icon/chapter'),
        make(Animation, { clips: { pulse: pulse(1.6, 1.08) }, playOnLoad: true }),
      ]),
    ]),
  ]);
  return { node: made, first, second, third };
}

/**
 * Used by the friends and by the regions, which give it different widths. Its middle is at -624 +
 * 64 = -560, so with a height of 100 it ends 14 above the lower edge of the paper.
 */
const invite = (x: number, width: number) =>
  button('invite', { x, y: BOTTOM + 64, color: 'green', size: [width, 100] }, [
    text(i18nKeys.RANK_INVITE_FRIEND, captionLook('green', 38)),
  ]);

// ---- the three boxes, each with the parts that the popup knows of it

function friends() {
  const btnFriendInvite = invite(0, 340);
  const standIn = node('no_friends', { y: 20 }, [
    node('emblem', { y: 70, size: [380, 356] }, [picture('activity/invite')]),
    node(
      'tip',
      { y: -160, size: [560, 50] },
      text(i18nKeys.INVITE_NO_SHARE_MSG, { ...bodyLook, fontSize: 36, overflow: 'shrink' }),
    ),
  ]);
  // The drawing is told which node stands in for it; both are children of the same node and share
  // its place.
  const subContextView = make(FriendsDrawing, { standIn });
  // 126 are left free at the foot for the button. This gives the same height of 972 and the same
  // middle of -12 as the list of players, so the frame doesn't jump from tab to tab.
  const boxFriend = node('friends', {}, [
    inset('back', { y: (TOP + BOTTOM + 126) / 2, size: [WIDE, TOP - BOTTOM - 126] }, [
      node('drawing', { size: [ROW[0], TOP - BOTTOM - 138] }, [subContextView, standIn]),
    ]),
    btnFriendInvite.node,
  ]);
  return { boxFriend, subContextView, btnFriendInvite };
}

function players() {
  const best = podium();
  // The podium goes into the content above the places, so it scrolls away with them.
  const svGlobalRank = list('players', TOP, BOTTOM + 126, [best.node]);
  // The player's own row stays outside the list and is seen however far one scrolls. It reaches
  // from -612 to -508, just below the list, which ends at -498.
  const globalSelfRankRow = playerRow('own', true);
  globalSelfRankRow.node.y = BOTTOM + 64;
  return {
    boxGlobal: node('all_players', {}, [svGlobalRank.node, globalSelfRankRow.node]),
    svGlobalRank,
    globalSelfRankRow,
    loaderAvatar1st: best.first.loader,
    lbNick1st: best.first.nick,
    loaderAvatar2nd: best.second.loader,
    lbNick2nd: best.second.nick,
    loaderAvatar3rd: best.third.loader,
    lbNick3rd: best.third.nick,
  };
}

function regions() {
  // The line with the time and the rewards button is at 422. The button is 84 high and ends at
  // 380, and the list begins 10 below it, at 370.
  const time = periodEnd({ x: -204, y: TOP - 52 });
  const btnAreaReward = button('rewards', { x: 196, y: TOP - 52, color: 'orange', size: [272, 84] }, [
    text(i18nKeys.RANK_RANK_REWARD, captionLook('orange', 32)),
  ]);
  const btnAreaChange = button('card', { x: -168, y: BOTTOM + 64, color: 'purple', size: [316, 100] }, [
    text(i18nKeys.RANK_GROUP_INFO_TITLE, captionLook('purple', 38)),
  ]);
  const btnAreaInvite = invite(168, 316);
  // The first three regions have rows of their own that the popup knows by name, each with a tint.
  // They are put above the places in the list's content.
  const areaRankRow1st = regionRow('1st', false, 0xffe9a0);
  const areaRankRow2nd = regionRow('2nd', false, 0xe9f0ff);
  const areaRankRow3rd = regionRow('3rd', false, 0xffdcc0);
  const best = [areaRankRow1st, areaRankRow2nd, areaRankRow3rd];
  const areaSelfRankRow = regionRow('own', true);
  // Stands between list and buttons: the list ends at -386, this row reaches from -396 to -500,
  // and the buttons begin at -510. Moving one of them uses up a gap of 10.
  areaSelfRankRow.node.y = BOTTOM + 176;
  const svAreaRank = list(
    'regions',
    TOP - 104,
    BOTTOM + 238,
    best.map((row) => row.node),
  );
  const boxArea = node('all_regions', {}, [
    time.node,
    btnAreaReward.node,
    svAreaRank.node,
    areaSelfRankRow.node,
    btnAreaChange.node,
    btnAreaInvite.node,
  ]);
  return {
    boxArea,
    svAreaRank,
    areaSelfRankRow,
    areaRankRow1st,
    areaRankRow2nd,
    areaRankRow3rd,
    lbRemainTime: time.countDown,
    lbInSettle: time.inSettle,
    btnAreaInvite,
    btnAreaChange,
    btnAreaReward,
  };
}

export default prefab(() => {
  const closeBtn = closeButton();
  const tgFriend = tab('friend', ['好友', 'Friends']);
  const tgGlobal = tab('global', ['全国', 'Players']);
  const tgArea = tab('area', ['地区', 'Regions']);
  // Each clip is aimed at a tab by its node name, so 'friend', 'global' and 'area' have to stay
  // the same as the names passed to tab.
  const toggleAni = make(Animation, {
    clips: {
      anim_an_paihangbang_haoyoubang: on('friend', beat(0.3, 1.06)),
      anim_an_paihangbang_quanguobang: on('global', beat(0.3, 1.06)),
      anim_an_paihangbang_diqubang: on('area', beat(0.3, 1.06)),
    },
  });
  // The lower edge lies 6 below TOP, so the tabs overlap the upper edge of the boxes a little. The
  // width starts at 0 and grows with the three tabs.
  const tabs = node('tabs', { y: TOP - 6, size: [0, 98], anchor: [0.5, 0] }, [
    make(ToggleGroup),
    toggleAni,
    make(Layout, { kind: 'row', gap: 6, grows: true }),
    tgFriend.node,
    tgGlobal.node,
    tgArea.node,
  ]);
  // No name occurs in two of the three results. A repeated one would silently replace the earlier
  // part.
  const parts = { ...friends(), ...players(), ...regions() };
  const juhua = wheel({ y: -60 });
  // Aimed at the node that holds all three boxes, so one clip serves every change of tab.
  const popAni = make(Animation, { clips: { anim_paihangbang_qiehuang: on('boxes', pop(0.2)) } });
  return node('rank_pop', { size }, [
    popAni,
    make(RankPop, {
      ...parts,
      closeBtn,
      tgFriend,
      tgGlobal,
      tgArea,
      juhua,
      popAni,
      toggleAni,
      globalRankPrefab,
      globalRankStubPrefab,
      areaRankPrefab,
      areaRankStubPrefab,
    }),
    node('panel', { size }, [
      sliced('ui/panel'),
      make(BlockInput),
      tabs,
      node('boxes', {}, [parts.boxFriend, parts.boxGlobal, parts.boxArea]),
      juhua,
      activityTitle('rank', i18nKeys.NEW_FUN_UNLOCK_RANK, { y: size[1] / 2 - 14, size: [460, 112] }),
      Object.assign(closeBtn.node, { x: size[0] / 2 - 34, y: size[1] / 2 - 34 }),
    ]),
  ]);
});
