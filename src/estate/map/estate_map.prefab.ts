/*
 * Assembles the map from the journey's data: land, signs, chapters and marker share one content
 * node that the scroll view moves, while the back button, the star counter and the friends' layer
 * stay fixed to the screen. Stops, path points and signs all pass through place, so they meet the
 * right spots of the land's picture. The components get their references as they are made, which
 * sets the order: parts first, then the nodes that hold them, then the controller.
 */
import '../../engine/frames/estate.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip, endless, float, on, pulse } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { progressBar } from '../../ui/widgets/bars.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { ownHead } from '../../ui/widgets/ownHead.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { journey } from '../stages.gen.ts';
import { chapterItem } from './chapter_item.ts';
import { EstateMapChapterSummary } from './EstateMapChapterSummary.ts';
import { EstateMapContent } from './EstateMapContent.ts';
import { EstateMapPosIndicator } from './EstateMapPosIndicator.ts';
import { EstateMapViewCtrl } from './EstateMapViewCtrl.ts';

const { width, height } = journey;
const SKY = 0x74c4f2;
const LAWN = 0x6fb64d;

/** from the picture's upper left to the content's space, whose origin is in the middle of its upper edge */
const place = ([x, y]: readonly number[]) => ({ x: x! - width / 2, y: -y! });

function sign(at: readonly number[], i: number) {
  const lbChapterTitle = label('', { fontSize: 34, outline: colors.violet, overflow: 'shrink' });
  const lbRepairProgress = label('', { fontSize: 28, color: colors.brown, align: 'right' });
  const lbStarProgress = label('', { fontSize: 28, outline: colors.brown });
  const pbStarProgress = progressBar('bar', { x: 18, y: -36, size: [250, 40] });
  const made = make(EstateMapChapterSummary, {
    lbChapterTitle,
    lbRepairProgress,
    lbStarProgress,
    pbStarProgress,
  });
  const caption = text(i18nKeys.MAP_PROGRESS, { fontSize: 25, color: colors.brown, align: 'left', overflow: 'shrink' });
  // The number after the underscore is the stage that EstateMapContent looks up, so the journey's
  // signs must be listed in the order of the stages, beginning with 1. The caption grows from the
  // left edge and the repair count from the right, both 144 from the middle.
  node(`summary_${i + 1}`, place(at), [
    made,
    node('back', { y: -6, size: [350, 176] }, [sliced('ui/panel')]),
    node('title_back', { y: 76, size: [300, 84] }, [sliced('ui/title')]),
    node('title', { y: 80, size: [244, 48] }, lbChapterTitle),
    node('caption', { x: -144, y: 14, anchor: [0, 0.5], size: [196, 36] }, caption),
    node('repaired', { x: 144, y: 14, anchor: [1, 0.5] }, lbRepairProgress),
    pbStarProgress.node,
    node('star', { x: -118, y: -34, size: [60, 60] }, [picture('property/2-1')]),
    node('stars', { x: 18, y: -35 }, lbStarProgress),
  ]);
  return made;
}

/**
 * One hop takes half a second and peaks at 62 after 45 percent of it. The figure is squashed to
 * 0.9 on the ground and stretched to 1.06 on the way up; equal first and last keys let it loop
 * smoothly.
 */
const hops = on(
  'pin',
  endless(
    clip('hops', 0.5, {
      y: [
        [0, 0],
        [0.45, 62, 'quadOut'],
        [0.9, 0, 'quadIn'],
        [1, 0],
      ],
      scaleY: [
        [0, 0.9],
        [0.2, 1.06],
        [0.9, 1],
        [1, 0.9],
      ],
    }),
  ),
);
function marker() {
  const spImage = make(Sprite);
  const defaultAvatar = ownHead(136, { y: 96 });
  // EstateMapPosIndicator starts these animations by the same names, and both move the node called
  // 'pin'. Its anchor lies at the foot, so the squashing leaves the tip on the ground.
  const data: SkeletonData = {
    animations: { '3touxiangtiao_3jump': hops, '3touxiangtiao_2idle': on('pin', float(1.6, 10)) },
  };
  const spine = make(Skeleton, { data, animation: '3touxiangtiao_2idle' });
  const made = make(EstateMapPosIndicator, { defaultAvatar, spImage, spine });
  // Inactive from the start; the controller shows it just while a new chapter opens.
  node('indicator', { active: false }, [
    made,
    node('figure', {}, [
      spine,
      node('shadow', { size: [96, 30] }, [picture('effect/shadow')]),
      node('pin', { anchor: [0.5, 0] }, [
        node('bubble', { y: 80, size: [150, 160] }, [picture('ui/hint_bubble')]),
        defaultAvatar,
        node('image', { y: 96, size: [92, 92] }, [spImage]),
      ]),
    ]),
  ]);
  return made;
}

/** The land, and its mirror images at both sides for wide screens. */
const land = () => {
  // The outer two are flipped by a scaleX of -1, so that each meets the middle picture with its
  // own mirrored edge. The nodes are centred, hence the shift down by half the height.
  const part = (name: string, x: number, scaleX: number) =>
    Object.assign(node(name, { x, y: -height / 2, size: [width, height] }, [picture('estate/journey')]), { scaleX });
  // Plain colour above and below for when the view is pulled past the land. At 800 high and
  // centred on 399, the sky reaches from -1 to 799 and overlaps the picture by one unit, which
  // hides the seam; the lawn does the same below.
  const beyond = (name: string, y: number, color: number) =>
    node(name, { y, size: [3 * width, 800] }, [make(Sprite, { frame: 'ui/white', kind: 'sliced', color })]);
  return node('land', {}, [
    beyond('sky', 399, SKY),
    beyond('lawn', -height - 399, LAWN),
    part('left', -width, -1),
    part('middle', 0, 1),
    part('right', width, -1),
  ]);
};

export default prefab(() => {
  // These stay in the order of the journey, which EstateMapContent needs to tell the previous
  // chapter from the current one; the reversal below works on a new array of nodes.
  const items = journey.stops.map((stop) => chapterItem(stop, place));
  // those further down stand in front
  const chapters = node('chapters', {}, items.map((item) => item.node).reverse());
  // The points were computed in the space of the chapters' node, and EstateMapContent converts
  // them from there into its own.
  for (const { indicatorPos, toNextPaths } of items)
    for (const point of [indicatorPos, ...toNextPaths]) point.parentNode = chapters;
  const summary = journey.signs.map(sign);
  const indicator = marker();
  const content = make(EstateMapContent, { items, summary, indicator });
  node('content', { size: [width, height], anchor: [0.5, 1] }, [
    content,
    land(),
    node(
      'signs',
      {},
      summary.map((one) => one.node),
    ),
    chapters,
    indicator.node,
  ]);
  const scrollView = make(ScrollView, { content: content.node });
  // invites, since a new chapter isn't entered by a tap on its picture
  const btnBack = button(
    'btn_back',
    { color: 'green', size: [300, 112] },
    text(i18nKeys.STAR_LEVEL_UP_GO_ESTATE, captionLook('green', 40)),
  );
  btnBack.node.attach(make(Widget, { left: 24, bottom: 40, clear: true })); // the flying gift hangs in the middle
  btnBack.node.attach(make(Animation, { clips: { pulse: pulse(1.6, 1.06) }, playOnLoad: true }));
  const lbStar = label('0', { fontSize: 34, outline: colors.brown });
  const boxStar = node('box_star', { size: [160, 62] }, [
    // down here, since the map's signs reach up to the upper edge
    make(Widget, { right: 24, bottom: 66, clear: true }),
    sliced('ui/counter'),
    node('star', { x: -65, size: [80, 80] }, [picture('property/2-1')]),
    node('number', { x: 14 }, lbStar),
  ]);
  const scvMapFriends = node('friends', { active: false });
  // The friends' layer lies over the scrolling map but under the star counter and the button,
  // which stay visible.
  return node('estate_map', {}, [
    whole(),
    make(EstateMapViewCtrl, { scrollView, content, btnBack, boxStar, lbStar, scvMapFriends }),
    layer('scroll', [scrollView, content.node]),
    scvMapFriends,
    boxStar,
    btnBack.node,
  ]);
});
