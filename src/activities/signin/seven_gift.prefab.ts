import { Formatter } from '../../core/Formatter.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { AdvertType } from '../../net/schema/enums.ts';
import { videoButton } from '../../store/adverts/advertCells.ts';
import { RefreshTime } from '../../store/mall/RefreshTime.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { LabelOutlineHelperCanGray } from '../../ui/buttons/LabelOutlineHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { activityPanel } from '../shared/looks.ts';
import { SevenAwardHandler } from './SevenAwardHandler.ts';
import { SevenGiftPop } from './SevenGiftPop.ts';

const size = [740, 1330] as const;
const CELL = [206, 190] as const;
const GAP = 14;
const DAYS = 7;

function reward(name: string, x: number, side: number): Node {
  return node(name, { x, size: [side, side] }, [
    node('thing_icon', { size: [side, side] }, [make(Sprite)]),
    node('count', { x: side / 2 + 6, y: 10 - side / 2, anchor: [1, 0.5] }, [
      label('', { fontSize: 32, color: colors.white, outline: colors.brown, align: 'right' }),
    ]),
  ]);
}

/** A day; the last one is as wide as the grid. */
function day(i: number): Node {
  const isLast = i === DAYS - 1;
  const width = isLast ? 3 * CELL[0] + 2 * GAP : CELL[0];
  const x = isLast ? 0 : ((i % 3) - 1) * (CELL[0] + GAP);
  const y = (1 - Math.floor(i / 3)) * (CELL[1] + GAP);
  const inside = [width - 16, CELL[1] - 16] as const;

  const dayIndex = label('', { fontSize: 30, color: colors.brown, overflow: 'shrink' });
  const bg = node('bg', { size: [width, CELL[1]] }, [sliced('ui/cell')]);
  const icon = node('icon', { y: -18 }, [reward('item', 0, 104)]);
  const icon2 = node('icon2', { y: -18, size: [0, 104] }, [
    make(Layout, { kind: 'row', gap: 64, grows: true }),
    ...[1, 2, 3].map((place) => reward(`item${place}`, 0, 104)),
  ]);
  const curDay = node('today', { size: [width + 10, CELL[1] + 10] }, [
    Object.assign(sliced('ui/cell'), { color: 0xffd95e }),
    make(Animation, { clips: { breathe: breathe(1.6, 1.02) }, playOnLoad: true }),
  ]);
  const mask = node('mask', { size: inside }, [Object.assign(sliced('ui/cell'), { color: 0xb9a58c, alpha: 150 })]);
  const gou = node('tick', { y: -10, size: [92, 78] }, [picture('ui/check')]);
  return node(`day${i + 1}`, { x, y, size: [width, CELL[1]] }, [
    make(SevenAwardHandler, { mask, gou, curDay, bg, icon, icon2, dayIndex }),
    curDay,
    bg,
    node('number', { y: CELL[1] / 2 - 28, size: [width - 40, 40] }, dayIndex),
    icon,
    icon2,
    mask,
    gou,
  ]);
}

function time(name: string, format: (seconds: number) => string, y: number, words: readonly [string, string]) {
  const left = label('', { fontSize: 30, color: colors.white, overflow: 'shrink', align: 'left' });
  const made = Object.assign(make(RefreshTime, { label: left }), { format });
  node(name, { y, size: [420, 56] }, [
    made,
    sliced('ui/pill'),
    node('words', { x: -102, size: [200, 42] }, [
      label(textOf(words), { fontSize: 28, color: colors.white, overflow: 'shrink', align: 'right' }),
    ]),
    node('left', { x: 97, size: [170, 42] }, left),
  ]);
  return made;
}

export default prefab(() => {
  const closeBtn = closeButton();
  const { outline, ...caption } = captionLook('green', 44);
  const getAwardBtn = button('getAwardBtn', { color: 'green', size: buttonSize.large }, [
    text(i18nKeys.COMMON_CLAIM, caption),
    make(LabelOutlineHelperCanGray, { color: outline! }),
  ]);
  getAwardBtn.node.attach(make(ButtonHelperCanGray, { forGnd: [getAwardBtn.node.find('caption')!] }));
  const byAd = videoButton('getAwardByAdBtn', { size: [buttonSize.large[0], 112] });
  byAd.caption.text = textOf(['再领一次', 'Claim Again']);

  const awardGrid = node(
    'days',
    { y: -132 },
    Array.from({ length: DAYS }, (_, i) => day(i)),
  );
  const left = time('time', Formatter.formatTime_day, 210, ['活动剩余', 'Ends in']);
  const next = time('next_time', Formatter.formatTime_min, -484, ['距下次签到', 'Next day in']);
  const panel = activityPanel({ look: 'signin', size, title: i18nKeys.SEVEN_GIFT_SUBTITLE, closeBtn }, [
    left.node,
    awardGrid,
  ]);
  panel.name = 'bg';
  return node('seven_gift_pop', { size }, [
    make(SevenGiftPop, {
      closeBtn,
      getAwardBtn,
      awardGrid,
      time: left,
      nextTime: next,
      getAwardByAdBtn: byAd.button,
      advertType: AdvertType.AdvertTypeSignInReward,
    }),
    panel,
    node('btnLayout', { y: -572 }, [getAwardBtn.node, byAd.button.node]),
    next.node,
  ]);
});
