import '../../engine/frames/activities.gen.ts';
import { activityTitle } from '../../activities/shared/looks.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { float, glow, spin } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { DressSuitPreviewPop } from './DressSuitPreviewPop.ts';

const size = [740, 1120] as const;

/** The suit on a stage, with light behind it. */
export default prefab(() => {
  const closeBtn = closeButton();
  Object.assign(closeBtn.node, { x: 310, y: 490 });
  const preview = node('preview', { y: -330, scale: 3.5 });
  const suitName = label('', { fontSize: 46, color: colors.white, outline: 0x9a4a08, overflow: 'shrink' });
  const getWay = label('', { fontSize: 34, color: colors.white, outline: colors.violet, overflow: 'shrink' });
  return node('dress_suit_preview_pop', { size }, [
    make(DressSuitPreviewPop, { closeBtn, preview, suitName, getWay }),
    node('rays', { size: [1150, 1150], opacity: 170 }, [
      picture('reward/rays'),
      make(Animation, { clips: { spin: spin(24) }, playOnLoad: true }),
    ]),
    node('glow', { size: [1000, 1000] }, [
      picture('reward/glow'),
      make(Animation, { clips: { glow: glow(2.4, 0.7) }, playOnLoad: true }),
    ]),
    activityTitle('party', ['全新套装', 'A New Suit'], { y: 490, size: [480, 112] }),
    preview,
    node('ribbon', { y: -420, size: [600, 126] }, [
      sliced('reward/ribbon-gold'),
      node('name', { y: 12, size: [420, 62] }, suitName),
    ]),
    node('get_way', { y: -520, size: [640, 46] }, [
      getWay,
      make(Animation, { clips: { float: float(2.4, 5) }, playOnLoad: true }),
    ]),
    closeBtn.node,
  ]);
});
