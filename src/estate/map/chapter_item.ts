/*
 * Builds the node tree of one chapter from a stop of the journey and returns its
 * EstateMapChapterItem, whose node the caller puts among the chapters. The parts handed to the
 * component are the same objects that hang in the tree, so it can switch them directly. A
 * ViewStack ties each title plate to what belongs with it, clouds or glow. Path points are kept in
 * the space of the chapters' parent, not of the chapter itself.
 */
import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Key } from '../../engine/motion/Clip.ts';
import { beat, clip, endless, float, on, pulse, shake, together, withEvent } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Button } from '../../engine/ui/Button.ts';
import { UITransformPlaceHolder } from '../../ui/UITransformPlaceHolder.ts';
import { ViewStack } from '../../ui/views/ViewStack.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import type { journey } from '../stages.gen.ts';
import { ChapterTitleStyle, EstateMapChapterItem } from './EstateMapChapterItem.ts';

type Stop = (typeof journey.stops)[number];
/**
 * Side of the square picture of a chapter; its height on the map is derived from this too.
 */
const UNIT = 300;

/** A padlock that shakes when it is touched, and bursts. */
const lockFigure: SkeletonData = {
  parts: () => [node('padlock', { size: [92, 92] }, [picture('ui/padlock')])],
  animations: {
    '4suo1_yao': on('padlock', shake(0.45, 16)),
    '4suo1_idle': on('padlock', float(2.6, 8)),
    '4suo2_baokao': on(
      'padlock',
      clip('burst', 0.5, {
        angle: [
          [0, 0],
          [0.15, 14],
          [0.3, -14],
          [0.4, 0],
        ],
        scale: [
          [0.4, 1],
          [1, 2.2, 'quadOut'],
        ],
        opacity: [
          [0.5, 1],
          [1, 0],
        ],
      }),
    ),
  },
};

/** Clouds before what nobody has seen yet, and something that glitters behind them. */
function mist(): Node {
  // Moves a cloud sideways by way and back within the given seconds; a negative way starts to the
  // left. First and last key are equal, so the loop has no jump.
  const drift = (seconds: number, way: number) =>
    make(Animation, {
      clips: {
        drift: endless(
          clip('drift', seconds, {
            x: [
              [0, 0],
              [0.5, way, 'sineInOut'],
              [1, 0, 'sineInOut'],
            ],
          }),
        ),
      },
      playOnLoad: true,
    });
  const glint = (x: number, y: number, seconds: number) => {
    // Key times are shares of the clip, and opacity and scale use the same keys. At 2.4 seconds a
    // glint peaks after 0.72, is gone after 1.44 and stays dark for the remaining 0.96.
    const keys: Key[] = [
      [0, 0],
      [0.3, 1, 'sineInOut'],
      [0.6, 0, 'sineInOut'],
      [1, 0],
    ];
    return node('glint', { x, y, size: [70, 70] }, [
      picture('effect/spark'),
      make(Animation, {
        clips: { glint: endless(clip('glint', seconds, { opacity: keys, scale: keys })) },
        playOnLoad: true,
      }),
    ]);
  };
  // The periods differ (2.4 and 3.1, 7 and 9 seconds), so the parts soon stop moving in step.
  return node('mist', {}, [
    glint(-80, 250, 2.4),
    glint(70, 290, 3.1),
    node('cloud', { x: -70, y: 44, scale: 1 }, [picture('scene/cloud_1'), drift(7, 46)]),
    node('cloud', { x: 84, y: 86, scale: 0.95 }, [picture('scene/cloud_2'), drift(9, -52)]),
  ]);
}

/** @param parent holds all chapters */
export function chapterItem(
  { stage, chapter, at, next }: Stop,
  place: (at: readonly number[]) => { x: number; y: number },
) {
  // The cast takes the name on trust: the compiler won't notice if a stop has no picture of that
  // name.
  const spUnit = picture(`estate/journey/${stage}-${chapter}` as FrameName);
  const spLocked = make(Skeleton, { data: lockFigure, animation: '4suo1_idle' });
  const lbStar = label('0', { fontSize: 32, outline: colors.brown });
  const boxStar = node('stars', { x: 96, y: 236 }, [
    node('back', { size: [126, 54] }, [sliced('ui/counter')]),
    node('star', { x: -52, size: [66, 66] }, [picture('property/2-1')]),
    node('number', { x: 14 }, lbStar),
  ]);
  const title = (style: string, frame: FrameName, outline: number) => {
    // Long names shrink to the 246 by 48 box of their node, which keeps them within the plate of
    // 290 by 78.
    const text = label('', { fontSize: 32, outline, overflow: 'shrink' });
    const made = node(style, { y: -58, size: [290, 78] }, [
      sliced(frame),
      node('name', { y: 4, size: [246, 48] }, text),
    ]);
    return { node: made, label: text };
  };
  const [hui, lan, fen] = [
    title('hui', 'ui/toast', 0x4a2b6b),
    title('lan', 'ui/button_blue', 0x17579a),
    title('fen', 'ui/button_red', 0x95222f),
  ];
  const here = node('here', { y: 70, size: [420, 420] }, [
    picture('effect/glow'),
    make(Animation, { clips: { pulse: pulse(1.8, 1.12) }, playOnLoad: true }),
  ]);
  const clouds = mist();
  // The clouds go with the 'hui' plate and the glow with 'fen', while 'lan' has nothing but its
  // plate. A further node that depends on the style must be listed here and also hung in the tree
  // below.
  const titleBgVS = make(ViewStack, {
    viewStacks: [
      { name: ChapterTitleStyle.Hui, nodes: [hui.node, clouds] },
      { name: ChapterTitleStyle.Lan, nodes: [lan.node] },
      { name: ChapterTitleStyle.Fen, nodes: [fen.node, here] },
    ],
  });
  // 'unit' is the name of the picture's node below, and the two must agree. The event calls
  // setSpUnitColorful by name partway through the beat.
  const unlock = withEvent(together(on('unit', beat(0.8, 1.25))), { at: 0.35, call: 'setSpUnitColorful' });
  const animation = make(Animation, { clips: { unlock } });
  const button = make(Button);
  const { x, y } = place(at);
  // Beside the chapter, in the space of its parent: a chapter at (100, -500) gets its marker at
  // (226, -508). The prefab must set parentNode before the position can be converted.
  const indicatorPos = new UITransformPlaceHolder({ placeHolderPos: { x: x + 126, y: y - 8 } });
  const toNextPaths = next.map((point) => new UITransformPlaceHolder({ placeHolderPos: place(point) }));
  const made = make(EstateMapChapterItem, {
    button,
    spUnit,
    spLocked,
    animation,
    boxStar,
    lbStar,
    titleBgVS,
    lbTitles: [hui.label, lan.label, fen.label],
    indicatorPos,
    toNextPaths,
  });
  // EstateMapContent splits this name at the underscores, needs exactly three parts and reads the
  // last two as stage and chapter. Later children are drawn in front, so the glow lies behind the
  // picture, and the clouds and padlock before it.
  node(`chapter_${stage}_${chapter}`, { x, y }, [
    made,
    animation,
    titleBgVS,
    node('touch', { y: 90, size: [300, 340] }, [button]),
    here,
    node('unit', { y: UNIT / 2 - 30, size: [UNIT, UNIT] }, [spUnit]),
    clouds,
    hui.node,
    lan.node,
    fen.node,
    boxStar,
    node('lock', { y: 116 }, [spLocked]),
  ]);
  return made;
}
