/*
 * Builds the card that tells a player his region, the stars he has brought it and the region that
 * comes next. The labels for these are made empty and handed to RankMyCardPop, which fills them.
 * scoreNode and noScoreHint lie over each other in one inset, so one has to be hidden while the
 * other is seen.
 */
import { colours } from '../../activities/shared/colours.gen.ts';
import { activityPanel } from '../../activities/shared/looks.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, picture } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { RankMyCardPop } from './RankMyCardPop.ts';

const size = [680, 1010] as const;

/** The player's team of stars. */
export default prefab(() => {
  const closeBtn = closeButton();
  const name = label('', { fontSize: 56, color: colours.rank.ink, overflow: 'shrink' });
  // Aligned left in a node anchored at its left edge, so that a longer number grows to the right.
  // The star picture ends at -52 + 46 = -6 and the number begins at 6, which keeps 12 between
  // them.
  const star = label('', { fontSize: 60, color: colors.white, outline: colors.brown, align: 'left' });
  // Tells of the region that counts from the next period. After a first choice, which counts at
  // once, its node is expected to be inactive.
  const tip = label('', { fontSize: 28, color: colours.rank.deep, overflow: 'shrink' });
  const scoreNode = node('score', {}, [
    node('title', { y: 42, size: [480, 40] }, text(i18nKeys.RANK_MY_CONTRIBUTION, { ...bodyLook, overflow: 'shrink' })),
    node('star', { x: -52, y: -26, size: [92, 92] }, [picture('property/2-1')]),
    node('number', { x: 6, y: -26, anchor: [0, 0.5] }, star),
  ]);
  // The text wraps at the width of its node, 500, and shrinks if its lines need more than the
  // height of 130; the inset around it is 570 by 180.
  const noScoreHint = node('no_score', { size: [500, 130] }, [
    label(textOf(['选择你的地区，一起收集星星！', 'Choose your region, and collect stars together!']), {
      fontSize: 34,
      color: colors.brown,
      wrap: 500,
      overflow: 'shrink',
    }),
  ]);
  // With a height of 112 its lower edge lies at -476, which leaves 29 to the edge of the panel at
  // -505.
  const changeAreaButton = button('change', { y: -420, color: 'green', size: [360, 112] }, [
    text(i18nKeys.RANK_MY_CARD_CHANGE_AREA, captionLook('green', 42)),
  ]);
  return node('rank_my_card', { size }, [
    make(RankMyCardPop, {
      closeBtn,
      myAreaName: name,
      myStar: star,
      scoreNode,
      noScoreHint,
      areaTip: tip,
      changeAreaButton,
    }),
    activityPanel({ look: 'rank', size, title: i18nKeys.RANK_GROUP_INFO_TITLE, closeBtn }, [
      node('your_team', { y: 66, size: [520, 40] }, text(i18nKeys.RANK_YOUR_TEAM, { ...bodyLook, overflow: 'shrink' })),
      node('name', { y: 0, size: [560, 76] }, name),
      inset('contribution', { y: -142, size: [570, 180] }, [scoreNode, noScoreHint]),
      node(
        'motto',
        { y: -272, size: [480, 72] },
        text(i18nKeys.RANK_MY_CARD_TIPS, { ...bodyLook, wrap: 480, overflow: 'shrink' }),
      ),
      node('next', { y: -334, size: [570, 40] }, tip),
      changeAreaButton.node,
    ]),
  ]);
});
