/*
 * Builds the card of the pass's order: an ordinary order card widened at the left by a strip with
 * the pass button, the level and its progress bar. The card also holds a panel with the time until
 * the next order, which starts hidden. The parts are made first, because they go to orderCard
 * twice: as fields of PassportOrderTray and as nodes to place.
 */
import '../../engine/frames/activities.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Bar } from '../../engine/ui/Bar.ts';
import { orderCard } from '../../orders/order_tray.prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { PassportOrderTray } from './PassportOrderTray.ts';

/** the way to the pass stands at the left of the card */
const LEFT = 104;
/**
 * The middle of the added strip: -94 - 52 = -146.
 */
const X = -94 - LEFT / 2;
const BAR = 88;

export default prefab(() => {
  const home = make(ButtonFixed);
  const level = label('', { fontSize: 30, color: colors.white, outline: colors.violet });
  const time = label('', { fontSize: 28, color: colors.brown, overflow: 'shrink' });
  // Anchored at its left end, so it grows to the right from 4 - 44 = -40. At its full length of 80
  // it ends at 40, which leaves a margin of 4 at both ends of the 88 wide back.
  const bar = node('bar', { x: 4 - BAR / 2, anchor: [0, 0.5], size: [0, 14] }, [sliced('ui/bar_fill')]);
  const progress = make(Bar, { bar, totalLength: BAR - 8 });
  const progressNode = node('progress', { x: X, y: -72 }, [
    node('bar_back', { size: [BAR, 22] }, [progress, sliced('ui/bar_back'), bar]),
    node('level', { y: 28 }, level),
  ]);
  const next = node('next', { y: -16, size: [188, 134], active: false }, [
    sliced('order/card'),
    node('words', { y: 24, size: [166, 40] }, [
      text(i18nKeys.PASSPORT_NEW_ORDER_REFRESH_TIME, { fontSize: 26, color: colors.brown, overflow: 'shrink' }),
    ]),
    node('time', { y: -20, size: [166, 40] }, time),
  ]);
  const orderNode = node('pass', { x: X, y: 6, size: [96, 96] }, [home, picture('hud/pass')]);
  const card = orderCard(
    'pass_tray',
    PassportOrderTray,
    { home, level, time, progress, progressNode, next, orderNode },
    { left: LEFT, parts: [orderNode, progressNode, next] },
  );
  // its points always count, whatever common orders brought today
  card.find('order_tray/crystal_top')!.active = false;
  card.find('order_tray/crystal_top_pass')!.active = true;
  return card;
});
