import { colours } from '../../activities/shared/colours.gen.ts';
import { activityPanel } from '../../activities/shared/looks.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { pulse } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { ButtonHelperTabButton } from '../../ui/buttons/ButtonHelperTabButton.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, picture, sliced } from '../../ui/widgets/panel.ts';
import { tabs } from '../../ui/widgets/tabs.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { wheel } from '../../ui/widgets/wheel.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { GameHubHandler } from './GameHubHandler.ts';
import { GameHubPop } from './GameHubPop.ts';
import { GameHubTaskRow } from './GameHubTaskRow.ts';

const size = [750, 1260] as const;
const VIEW = [660, 556] as const;
const ROW = [640, 168] as const;
const CELL = 84;
/** the middle of what the tabs show */
const MIDDLE = -180;

function taskRow(name: string): GameHubTaskRow {
  const kind = label('', { fontSize: 26, color: colors.white, outline: colours.club.ink, overflow: 'shrink' });
  const task = label('', { fontSize: 32, color: colors.brown, align: 'left', overflow: 'shrink' });
  const [first, second, third] = [0, 1, 2].map((i) => {
    const cell = smallRewardItem('reward', { size: [CELL, CELL] });
    return { cell, node: node(`reward_${i + 1}`, { x: -262 + i * (CELL + 10), y: -28 }, [cell.node]) };
  });
  const caption = text(i18nKeys.COMMON_CLAIM, captionLook('green', 34));
  const claimBtn = button('claim', { x: 224, color: 'green', size: [164, 88] }, caption, [make(ButtonHelperCanGray)]);
  const claimedNode = node('claimed', { x: 224, size: [92, 80] }, [picture('ui/check')]);
  const made = make(GameHubTaskRow, {
    title1: kind,
    title2: task,
    claimBtn,
    claimedNode,
    rewardItem1: first!.cell,
    rewardItem2: second!.cell,
    rewardItem3: third!.cell,
    rewardNode1: first!.node,
    rewardNode2: second!.node,
    rewardNode3: third!.node,
  });
  node(name, { size: ROW }, [
    made,
    sliced('ui/cell'),
    node('kind', { x: -240, y: 46, size: [128, 44] }, [
      Object.assign(sliced('ui/pill'), { color: 0xffffff }),
      node('name', { size: [106, 34] }, kind),
    ]),
    node('task', { x: -164, y: 46, size: [290, 44], anchor: [0, 0.5] }, task),
    first!.node,
    second!.node,
    third!.node,
    claimBtn.node,
    claimedNode,
  ]);
  return made;
}

/** What one finds in the club. */
const about: readonly (readonly [picture: 'hud/blindbox' | 'hud/jigsaw' | 'hud/memorial', TextPair])[] = [
  ['hud/blindbox', ['晒出你的盲盒链接，互相帮忙拆', 'Share your blind boxes, and open those of others']],
  ['hud/jigsaw', ['缺哪块拼图？问问大家', 'Ask around for the puzzle piece that you miss']],
  ['hud/memorial', ['看看别人的花园，聊聊新活动', 'See other gardens, and talk about the next event']],
];

export default prefab(() => {
  const closeBtn = closeButton();
  const rows = ['join', 'publish', 'like'].map(taskRow);
  const rewardBox = node('tasks', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 10, padding: { left: 0, right: 0, top: 14, bottom: 0 } }),
    ...rows.map((row) => row.node),
  ]);
  const loadingNode = wheel();
  const tipsNode = node('tip', { x: 150, y: 46, size: [44, 44] }, [
    picture('ui/dot'),
    make(Animation, { clips: { pulse: pulse(1.4, 1.12) }, playOnLoad: true }),
  ]);
  const goBtn = button('gohub', { y: -536, color: 'green', size: [340, 112] }, [
    label(textOf(['去逛逛', 'Visit the Club']), captionLook('green', 42)),
  ]);
  goBtn.node.add(tipsNode);

  const tasks = node('rewards', { y: MIDDLE }, [
    make(GameHubHandler, {
      rewardBox,
      loadingNode,
      goBtn,
      tipsNode,
      gameHubTaskRow1: rows[0]!,
      gameHubTaskRow2: rows[1]!,
      gameHubTaskRow3: rows[2]!,
    }),
    rewardBox,
    loadingNode,
  ]);
  const club = node(
    'about',
    { y: MIDDLE },
    about.map(([frame, line], i) =>
      node(frame, { y: 178 - i * 178, size: ROW }, [
        sliced('ui/cell'),
        node('picture', { x: -242, size: [112, 112] }, [picture(frame)]),
        node('text', { x: 62, size: [450, 110] }, [
          label(textOf(line), { ...bodyLook, fontSize: 32, align: 'left', wrap: 450, overflow: 'shrink' }),
        ]),
      ]),
    ),
  );
  const tabView = tabs('tabs', { y: 136, size: [620, 84] }, ['', ''], [tasks, club]);
  const titles: readonly TextPair[] = [
    ['圈子奖励', 'Rewards'],
    ['圈子里有什么', 'About'],
  ];
  for (const [i, tab] of tabView.node.findComponents(ButtonHelperTabButton).entries()) tab.title = textOf(titles[i]!);

  return node('gamehub', { size }, [
    make(GameHubPop, { closeBtn, tabView }),
    activityPanel({ look: 'club', size, title: ['游戏圈', 'Game Club'], closeBtn }, [
      tabView.node,
      inset('back', { y: MIDDLE, size: [VIEW[0] + 16, VIEW[1] + 12] }),
      tasks,
      club,
    ]),
    node('gamehub', {}, [goBtn.node]),
  ]);
});
