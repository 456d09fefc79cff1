/*
 * Builds the gallery popup: the titles and the overall progress on top, and under them a masked
 * scroll view with a section for each board. Labels, buttons and nodes are made first, then given
 * both to the component that drives them and to the tree that shows them. The sections get only a
 * heading here; GalleryPop adds their lines from linePf when it loads.
 */
import { activityTitle } from '../../activities/shared/looks.ts';
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { PlayerAvatarFrame } from '../../ui/pictures/PlayerAvatarFrame.ts';
import { numberBar } from '../../ui/widgets/bars.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { GalleryPop } from './GalleryPop.ts';
import { GalleryTotalCheckPoint } from './GalleryTotalCheckPoint.ts';
import { GalleryTotalReward } from './GalleryTotalReward.ts';
import linePf from './gallery_thing_class_line.prefab.ts';

const size = [770, 1290] as const;
/**
 * The visible part of the list. Sections, content and the inset take their measures from it, so
 * they change together.
 */
const VIEW = [706, 836] as const;
/**
 * GalleryPop looks a section up by its board's number, so the order here must follow BOARD_ID.
 */
const SECTIONS: readonly TextPair[] = [
  ['庄园', 'The Estate'],
  ['游园会', 'The Fair'],
  ['化妆大赛', 'The Makeup Contest'],
];

/**
 * Makes one title with its parts and returns the component, not the node; the caller gets to the
 * node through it.
 */
function checkPoint(i: number): GalleryTotalCheckPoint {
  // Goes to PlayerAvatarFrame and is also drawn in the ring node. It shows this picture until
  // refresh has a reward whose frame it can set.
  const ring = picture('prop_icon/prop_5_9_1');
  const avatarFrame = make(PlayerAvatarFrame, { avatarFrame: ring });
  const frame = make(RewardItem, { avatarFrame });
  // The rays move by themselves from loading on; refresh only switches the node on and off.
  const light = node('light', { y: 66, size: [230, 230] }, [
    picture('reward/rays'),
    make(Animation, { clips: { breathe: breathe(2) }, playOnLoad: true }),
  ]);
  const hook = node('hook', { x: 52, y: 26, size: [56, 48] }, [picture('ui/check')]);
  const lock = node('lock', { x: 50, y: 26, size: [44, 52] }, [picture('ui/padlock')]);
  // Title and count are empty here, as setCheckPoint writes them when GalleryTotalReward loads.
  const title = label('', { fontSize: 26, color: colors.white, overflow: 'shrink' });
  const pointCount = label('', { fontSize: 32, color: colors.white, outline: 0x5c331a });
  const get = button('get', { y: 4, color: 'green', size: [170, 66] }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 30)),
  ]);
  const made = make(GalleryTotalCheckPoint, {
    get,
    light,
    hook,
    lock,
    title,
    pointCount,
    frame,
  });
  // The middle title stands at the centre: i = 0, 1 and 2 give x = -236, 0 and 236. At a width of
  // 230 that leaves 6 between neighbours.
  node(`check${i}`, { x: (i - 1) * 236, size: [230, 260] }, [
    made,
    light,
    node('frame', { y: 66, size: [150, 150] }, [frame]),
    node('ring', { y: 66, size: [150, 150] }, [avatarFrame, ring]),
    node('count', { y: 66 }, pointCount),
    hook,
    lock,
    node('title', { y: -56, size: [228, 46] }, [sliced('ui/pill'), node('text', { y: 1, size: [208, 38] }, title)]),
    get.node,
  ]);
  return made;
}

/**
 * Makes three titles, as many as the module has check points, and passes them on in their order
 * from left to right, since GalleryTotalReward pairs them by index.
 */
function total() {
  const checks = [0, 1, 2].map(checkPoint);
  const got = label('', { fontSize: 44, color: colors.brown, align: 'left' });
  const progress = numberBar('progress', { x: 142, size: [390, 44] });
  return node('total', { y: 440 }, [
    make(GalleryTotalReward, { got, progress, checks }),
    ...checks.map((check) => check.node),
    node('collected', { y: -172, size: [706, 84] }, [
      sliced('activity/gallery-band'),
      node('caption', { x: -250, size: [160, 40] }, [
        label(textOf(['已收藏', 'Collected']), { fontSize: 30, color: colors.brown, overflow: 'shrink' }),
      ]),
      node('got', { x: -160, anchor: [0, 0.5] }, got),
      progress.node,
    ]),
  ]);
}

export default prefab(() => {
  const closeBtn = closeButton();
  // A section starts with no height; its layout grows with the heading and the lines that are
  // added later.
  const container = SECTIONS.map((name, i) =>
    node(`board${i}`, { size: [VIEW[0], 0] }, [
      make(Layout, { gap: 10, grows: true }),
      node('heading', { size: [360, 56] }, [
        sliced('ui/pill'),
        node('name', { y: 1, size: [320, 44] }, label(textOf(name), { fontSize: 30, overflow: 'shrink' })),
      ]),
    ]),
  );
  // Anchored at its top edge and placed at half the view's height, 418, so the list begins at the
  // top of the view and grows downwards.
  const content = node('boards', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 16, grows: true, padding: { left: 0, right: 0, top: 18, bottom: 24 } }),
    ...container,
  ]);
  // The scroll view gets the same content node that hangs in the view beside the mask, so what it
  // scrolls is what the mask cuts off.
  const scroll = make(ScrollView, { content });
  // The close button goes to GalleryPop, which has to know it, and to the panel, which places it.
  // The inset measures 720 by 848 around a view of 706 by 836, which leaves a rim of 7 at the
  // sides and 6 above and below.
  return node('gallery', { size }, [
    make(GalleryPop, { closeBtn, container, linePf, scroll }),
    panel({ size, closeBtn }, [
      node('wall', { y: 191, size: [716, 860] }, [picture('activity/gallery-head')]),
      activityTitle('gallery', i18nKeys.NEW_FUN_UNLOCK_GALLERY, { y: 630, size: [440, 112] }),
      total(),
      inset('collection', { y: -202, size: [VIEW[0] + 14, VIEW[1] + 12] }, [
        node('view', { size: VIEW }, [scroll, make(Mask), content]),
      ]),
    ]),
  ]);
});
