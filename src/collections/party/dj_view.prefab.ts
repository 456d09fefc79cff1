import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/party.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Point } from '../../engine/math.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip, endless, float, pulse } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { figureParts } from '../../ui/figure.ts';
import { PositionLayout } from '../../ui/PositionLayout.ts';
import { clips, mascot } from '../../ui/people.gen.ts';
import { SpriteShadow } from '../../ui/pictures/SpriteShadow.ts';
import { sceneScale } from '../../ui/widgets/backdrop.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { BEAT } from './beats.ts';
import { backButton, giftPackButton, sideButton } from './buttons.ts';
import { DjView } from './DjView.ts';
import rewardBoxPrefab from './dj_reward_box.prefab.ts';
import { beamLights, floorLights } from './lights.ts';

function background(frame: FrameName) {
  const made = make(SpriteShadow, { _spriteFrameUUID: `${frame}/spriteFrame` });
  node(frame, { size: [1124, 1800], active: false }, [made]);
  return made;
}

/** Whoever comes later stands further in front. */
function places(name: string, points: readonly (readonly [x: number, y: number])[]) {
  const positions = points.map(([x, y], i) => {
    const placeHolderPos: Point = { x, y };
    return { name: `${i + 1}`, posHolder: { placeHolderPos } };
  });
  const made = make(PositionLayout, { positions });
  made.parentNode = node(name, { active: false }, [made]);
  return made;
}
/** on the steps of the picture, the best in the middle */
const steps = [
  [0, 78],
  [-260, 28],
  [260, 28],
] as const;
const floors = [
  [
    [-300, -178],
    [-100, -160],
    [100, -160],
    [300, -178],
    [-205, -394],
    [0, -384],
    [205, -394],
    [-110, -610],
    [110, -610],
  ],
  [
    [-205, -160],
    [0, -178],
    [205, -160],
    [-300, -378],
    [-100, -394],
    [100, -394],
    [300, -378],
    [-190, -610],
    [190, -610],
  ],
  [
    [0, -150],
    [-200, -190],
    [200, -190],
    [-310, -366],
    [0, -388],
    [310, -366],
    [-200, -576],
    [200, -576],
    [0, -622],
  ],
] as const;

/** Bars that jump on the front of the booth. */
const bars = Array.from({ length: 9 }, (_, i) => {
  const heights = [0.3, 1, 0.5, 0.8, 0.25].map((_, k) => 0.25 + (((i * 7 + k * 5) % 8) / 8) * 0.75);
  const jumps = clip('jumps', 4 * BEAT.night, {
    scaleY: [...heights, heights[0]!].map((height, k) => [k / 5, height, 'quadOut'] as const),
  });
  return node('bar', { x: (i - 4) * 32, size: [24, 200], anchor: [0.5, 0] }, [
    make(Sprite, { frame: 'ui/bar_fill', kind: 'sliced', color: [0xff8fe0, 0x8fe3ff, 0xffe37a][i % 3]! }),
    make(Animation, { clips: { jumps: endless(jumps) }, playOnLoad: true }),
  ]);
});

/** The mascot is the DJ. */
function booth() {
  const data = { parts: () => figureParts(mascot.parts), animations: clips.mascot };
  return node('booth', { y: 126, scale: 0.84 }, [
    node('dj', { y: 320, scale: 1.05 }, [
      make(Animation, { clips: { bounce: float(2 * BEAT.night, 12) }, playOnLoad: true }),
      make(Skeleton, { data, animation: 'happy2' }),
    ]),
    node('desk', { y: 196, size: [440, 400] }, [picture('party/booth')]),
    node('bars', { y: 44 }, bars),
  ]);
}
function speakers() {
  const speaker = (x: number) =>
    node('speaker', { x, y: 250, size: [170, 319] }, [
      picture('party/speaker'),
      ...[64, -62].map((y, i) =>
        node('membrane', { y, size: [112 - i * -16, 112 - i * -16] }, [
          picture('party/membrane'),
          make(Animation, { clips: { thump: pulse(BEAT.night, 1.09) }, playOnLoad: true }),
        ]),
      ),
    ]);
  return node('speakers', {}, [speaker(-322), speaker(322)]);
}

/** The main view of the dance party. */
export default prefab(() => {
  const [bgDay, bgNight] = [background('party/day'), background('party/night')];
  const [spineBgEffect1, spineBgEffect2] = [
    make(Skeleton, { data: floorLights }),
    make(Skeleton, { data: beamLights }),
  ];
  const [boxPlayer, boxWave] = [booth(), speakers()];
  for (const only of [boxPlayer, boxWave]) only.active = false;
  const layoutTop3 = places('best', steps);
  const layoutOthers = floors.map((floor, i) => places(`others_${i + 1}`, floor));
  const btnBack = backButton();
  const redDotGiftPack = redDot({ x: 46, y: 56 });
  const btnGiftPack = giftPackButton(190, [redDotGiftPack]);
  const btnSuite = sideButton('suite', 'hud/wardrobe', ['衣柜', 'Wardrobe'], 20);
  const boxSelfIndicator = node('own', { active: false }, [
    node('arrow', { size: [38, 50], angle: 90 }, [
      make(Sprite, { frame: 'ui/arrow', color: 0xffe14a }),
      make(Animation, { clips: { float: float(0.9, 10) }, playOnLoad: true }),
    ]),
  ]);
  const rewardBoxBound = layer('gift');
  return node('dj_view', {}, [
    make(DjView, {
      bgDay,
      bgNight,
      spineBgEffect1,
      spineBgEffect2,
      btnBack,
      btnGiftPack,
      btnSuite,
      redDotGiftPack,
      layoutTop3,
      layoutOthers,
      boxWave,
      boxPlayer,
      rewardBoxBound,
      rewardBoxPrefab,
      boxSelfIndicator,
    }),
    whole(),
    make(BlockInput),
    node('scene', { scale: sceneScale() }, [
      bgDay.node,
      bgNight.node,
      node('floor_lights', {}, [spineBgEffect1]),
      boxWave,
      boxPlayer,
      node('beams', {}, [spineBgEffect2]),
      layoutTop3.node,
      ...layoutOthers.map((layout) => layout.node),
    ]),
    boxSelfIndicator,
    btnSuite.node,
    btnGiftPack.node,
    rewardBoxBound,
    btnBack.node,
  ]);
});
