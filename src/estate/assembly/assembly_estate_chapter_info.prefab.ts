/*
 * Builds the list row of a chapter, with its picture, texts, progress and gift button. The parts
 * are made first, so that the same objects can be handed to the component on the root and placed
 * in the tree. What is drawn lies in box_container, which has to stay the first child of the root
 * and carry the appearing animation: Rows looks for it there and never switches on a row without
 * it when it reveals the list.
 */
import '../../engine/frames/estate.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { beat, pop } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Button } from '../../engine/ui/Button.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { progressBar } from '../../ui/widgets/bars.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { AssemblyEstateChapterInfo } from './AssemblyEstateChapterInfo.ts';
import { AssemblyRewardPreview } from './AssemblyRewardPreview.ts';
import { appearing } from './appearing.ts';

/**
 * Rows copies the size of the root to the wrapper and tests that against the visible part, so it
 * has to cover what is drawn.
 */
const size = [680, 284] as const;
const PICTURE = [280, 210] as const;
/** where the texts begin */
const LEFT = -24;

/**
 * Makes the bubble with the rewards of the chapter. Its node starts inactive and is not returned;
 * the caller reaches it through the component.
 */
function preview() {
  const rewardItems = ['reward1', 'reward2', 'reward3', 'reward4'].map((name) =>
    smallRewardItem(name, { size: [96, 96] }),
  );
  const anim = make(Animation, { clips: { anim_taskbubble_001_in: pop(0.3) } });
  const made = make(AssemblyRewardPreview, { anim, rewardItems });
  const row = node('row', { size: [0, 96] }, [
    make(Layout, { kind: 'row', gap: 8, grows: true }),
    ...rewardItems.map((item) => item.node),
  ]);
  const back = node('back', { size: [440, 132] }, [sliced('ui/panel')]);
  node('preview', { x: 12, y: -66, active: false }, [made, anim, back, row]);
  // The back follows the row, which grows with its rewards: four of 96 with three gaps of 8 make
  // 408, and the back becomes 452, 22 more at either side.
  row.on('size-changed', () => {
    back.width = row.width + 44;
  });
  return made;
}

export default prefab(() => {
  const snapshoot = make(Sprite);
  const btnInfo = make(ButtonFixed);
  const titleLabel = label('', { fontSize: 38, color: colors.violet, align: 'left', overflow: 'shrink' });
  const descLabel = label('', { fontSize: 26, color: colors.brown, align: 'left', overflow: 'shrink', wrap: 340 });
  // Placed by its middle: half of its width, 108, is added to LEFT, so the bar begins at -24 like
  // the texts.
  const pgBar = progressBar('bar', { x: LEFT + 108, y: -96, size: [216, 38] });
  const pgLabel = label('0%', { fontSize: 28, outline: colors.brown });
  const caption = text(i18nKeys.ASSEMBLY_ESTATE_CHAPTER_INFO_FIX_PROGRESS, {
    fontSize: 24,
    color: colors.soft,
    align: 'left',
    overflow: 'shrink',
  });
  const pgNode = node('progress', {}, [
    node('caption', { x: LEFT, y: -56, anchor: [0, 0.5], size: [220, 34] }, caption),
    pgBar.node,
    node('percent', { x: LEFT + 108, y: -95 }, pgLabel),
  ]);
  const btnBox = make(Button, { pressedScale: 0.9 });
  const boxAni = make(Animation, { clips: { anim_taskbubble_002_dianji: beat(0.35) } });
  const dot = redDot({ x: 44, y: 40 });
  // Goes into the container last, so the open bubble lies over the other parts of the row.
  const rewardPreview = preview();
  const curAni = appearing();
  return node('assembly_estate_chapter_info', { size }, [
    make(AssemblyEstateChapterInfo, {
      titleLabel,
      snapshoot,
      btnInfo,
      descLabel,
      pgNode,
      pgBar,
      pgLabel,
      btnBox,
      redDot: dot,
      rewardPreview,
      curAni,
      boxAni,
    }),
    node('box_container', { size }, [
      curAni,
      sliced('ui/cell'),
      node('frame', { x: -184, size: [PICTURE[0] + 14, PICTURE[1] + 14] }, [sliced('ui/panel_inner')]),
      node('snapshoot', { x: -184, size: PICTURE }, [btnInfo, snapshoot, make(PathSprite)]),
      node('info', { x: -62, y: -88, size: [52, 52] }, [picture('ui/info')]),
      node('title', { x: LEFT, y: 94, anchor: [0, 0.5], size: [342, 50] }, titleLabel),
      node('description', { x: LEFT, y: 26, anchor: [0, 0.5], size: [342, 76] }, descLabel),
      pgNode,
      node('btn_box', { x: 266, y: -74, size: [116, 116] }, [btnBox, boxAni, picture('icon/gift'), dot]),
      rewardPreview.node,
    ]),
  ]);
});
