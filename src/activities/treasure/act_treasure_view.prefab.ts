import '../../engine/frames/activities.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { beat, glow } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, type Part, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { ActTreasurePanda } from './ActTreasurePanda.ts';
import { ActTreasureSoreReward } from './ActTreasureSoreReward.ts';
import { ActTreasureView } from './ActTreasureView.ts';
import { counter } from './counter.ts';
import { ActTreasureLotteryEntry } from './lottery/ActTreasureLotteryEntry.ts';
import { pandaFigure } from './pandaFigure.ts';
import { ActTreasureShopEntry } from './shop/ActTreasureShopEntry.ts';
import bambooPrefab from './treasure_bamboo.prefab.ts';
import cloundPrefab from './treasure_clouds.prefab.ts';
import stepInfoPrefab from './treasure_step.prefab.ts';
import { treasureTasks } from './treasureTasks.ts';

/** wider than any screen */
const WIDE = 3000;
/** the land, which repeats to both sides */
const LAND = [1000, 560] as const;
/** where the ladder begins, just behind the tasks */
const FOOT = 500;

function round(name: string, frame: FrameName, size = 62, others: readonly Part[] = []) {
  const made = make(ButtonFixed);
  node(name, { size: [92, 92] }, [
    made,
    picture('ui/knob'),
    node('icon', { y: 2, size: [size, size] }, [picture(frame)]),
    ...others,
  ]);
  return made;
}

/** The morning mist, the day and the stars, which twinkle behind the last step. */
function sky() {
  const stars = Array.from({ length: 16 }, (_, i) =>
    node('star', { x: ((i * 397) % 900) - 450, y: ((i * 613) % 1500) - 500, scale: 0.5 + (i % 4) * 0.22 }, [
      make(Sprite, { frame: 'confetti/star', color: 0xfff3c4 }),
      make(Animation, { clips: { glow: glow(1.6 + (i % 5) * 0.5, 0.25) }, playOnLoad: true }),
    ]),
  );
  const image = node('sky', { size: [WIDE, 0], anchor: [0.5, 0] }, [
    picture('treasure/sky'),
    node('night', {}, [make(Widget, { centerX: 0, centerY: -200 }), ...stars]),
  ]);
  return image;
}

function land() {
  const part = (x: number, scaleX: number) =>
    Object.assign(node('part', { x, y: 396 + LAND[1] / 2, size: LAND }, [picture('treasure/floor')]), { scaleX });
  return node('land', {}, [
    node('ground', { y: 200, size: [WIDE, 410] }, [
      make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0x6cc04e }),
    ]),
    part(1 - LAND[0], -1),
    part(0, 1),
    part(LAND[0] - 1, -1),
  ]);
}

function ladder() {
  const [bambooNode, stepsNode] = [node('bamboo', { y: FOOT - 20 }), node('steps', { y: FOOT })];
  const pandaSpine = make(Skeleton, { data: pandaFigure });
  const btn = make(ButtonFixed, { pressedScale: 1 });
  const panda = make(ActTreasurePanda, { pandaSpine, btn });
  node('panda', { x: -158, y: FOOT + 60 }, [
    panda,
    node('figure', { scale: 0.84 }, [pandaSpine]),
    node('touch', { y: 90, size: [150, 190] }, [btn]),
  ]);
  const shoot = node('shoot', { y: FOOT + 60, size: [92, 92] }, [
    picture('prop_icon/prop_4_4_1'),
    make(Animation, { clips: { beat: beat(0.3, 1.25) } }),
  ]);
  const made = make(ActTreasureSoreReward, {
    stepInfoPrefab,
    bambooPrefab,
    bambooNode,
    stepsNode,
    panda,
    scoreDefaultCollectNode: shoot,
  });
  node('ladder', {}, [
    made,
    make(Widget, { bottom: 0, centerX: 0, clear: true }),
    bambooNode,
    shoot,
    stepsNode,
    panda.node,
  ]);
  return made;
}

/** The main view of the treasure hunt. */
export default prefab(() => {
  const scoreRewardView = ladder();
  const content = node('content', { size: [810, 0], anchor: [0.5, 1] }, [scoreRewardView.node]);
  const scrollView = make(ScrollView, { content });
  const bgImgTrans = sky();
  const bgNode = node('background', {}, [bgImgTrans]);
  const floorNode = land();
  const clound = node('clouds', {});
  const taskView = treasureTasks();

  const [power, coin, diamond] = [
    counter('power', 'property/3-1'),
    counter('gold', 'property/4-1'),
    counter('diamond', 'property/5-1'),
  ];
  for (const [i, { made }] of [power, coin, diamond].entries()) made.x = (i - 1) * 176;
  const [shopDot, lotteryDot] = [redDot({ x: 34, y: 34 }), redDot({ x: 34, y: 34 })];
  const [btnExit, btnInfo, btnGift, btnTreasure] = [
    round('exit', 'hud/producers', 66),
    round('info', 'ui/info', 50),
    round('shop', 'icon/gift', 62, [make(ActTreasureShopEntry, { boxRedDot: shopDot }), shopDot]),
    round('lottery', 'prop_icon/prop_4_2_1', 70, [
      make(ActTreasureLotteryEntry, { boxRedDot: lotteryDot }),
      lotteryDot,
    ]),
  ];
  Object.assign(btnExit.node, { x: -342, y: -14 });
  Object.assign(btnInfo.node, { x: 342, y: -14 });
  Object.assign(btnGift.node, { x: 342, y: -130 });
  Object.assign(btnTreasure.node, { x: 342, y: -246 });
  btnTreasure.node.attach(make(Animation, { clips: { beat: beat(0.3, 1.2) } }));
  const time = label('', { fontSize: 28, overflow: 'shrink' });
  const top = node('top', { size: [790, 64] }, [
    make(Widget, { top: 14, centerX: 0, clear: true }),
    ...[power, coin, diamond].map(({ made }) => made),
    ...[btnExit, btnInfo, btnGift, btnTreasure].map(({ node }) => node),
    node('time', { x: -314, y: -94, size: [160, 50] }, [
      sliced('ui/pill'),
      node('clock', { x: -56, size: [38, 38] }, [picture('icon/clock')]),
      node('left', { x: 16, size: [110, 38] }, time),
    ]),
  ]);

  return node('act_treasure_view', {}, [
    make(ActTreasureView, {
      scrollView,
      bgNode,
      bgImgTrans,
      btnExit,
      btnInfo,
      btnGift,
      btnTreasure,
      taskView,
      scoreRewardView,
      powerLb: power.number,
      coinLb: coin.number,
      diamondLb: diamond.number,
      cdLb: time,
      clound,
      floorNode,
      cloundPrefab,
    }),
    whole(),
    make(BlockInput),
    layer('climb', [scrollView, bgNode, clound, floorNode, content]),
    taskView.node,
    top,
  ]);
});
