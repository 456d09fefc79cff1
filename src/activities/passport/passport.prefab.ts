/*
 * Builds the popup of the season pass: level progress and time at the top, a scrolling list of
 * levels in the middle, the next great prize below it, and three buttons at the foot. Controls are
 * made first, then handed to PassportPop as fields and placed in the tree by their nodes. The list
 * starts without rows. PassportPop receives the row prefab, the container and the row measures,
 * while one row is built here for the prize.
 */
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { slideIn, slideOut } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Bar } from '../../engine/ui/Bar.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { countDown } from '../../ui/widgets/bars.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import propertyPart from '../../wallet/labels/property_part.prefab.ts';
import { activityPanel, band } from '../shared/looks.ts';
import { PassportPop } from './PassportPop.ts';
import { PassportRewardLine } from './PassportRewardLine.ts';
import rewardLine, { LINE } from './passport_reward_line.prefab.ts';

const size = [760, 1390] as const;
/**
 * Width and height of the visible part of the list. The inset around it is larger by 16 and 12,
 * which leaves a rim of 8 and 6 on each side.
 */
const VIEW = [662, 650] as const;
/**
 * Used by the layout of the rows and also handed to PassportPop, so both reckon with the same
 * distance.
 */
const GAP = 6;
/** the next great prize has nothing to press, so it is lower than the other lines */
const PRIZE = 130;
const BAR = 330;
/**
 * The width is fixed at 300, so three buttons with gaps of 20 take 3 * 300 + 2 * 20 = 940, more
 * than the popup's 760. Two of them take 620.
 */
const action = (name: string, color: 'green' | 'orange' | 'blue', words: readonly [string, string]) =>
  button(name, { color, size: [300, 104] }, label(textOf(words), captionLook(color, 38)));

export default prefab(() => {
  const closeBtn = closeButton();
  const help = make(ButtonFixed);
  const buy = action('buy', 'orange', ['开通通行证', 'Get the Pass']);
  const exchange = action('exchange', 'blue', ['购买等级', 'Buy Levels']);
  const getAll = action('get_all', 'green', ['全部领取', 'Claim All']);
  const cd = countDown('time', { x: 232, y: 196 });

  const look = { fontSize: 32, color: colors.white, outline: colors.brown };
  const [curLevel, curScore, maxScore] = [label('', { ...look, fontSize: 40 }), label('', look), label('', look)];
  // Grows to the right from 5 - 165 = -160. The full length of 320 brings it to 160, which is 5
  // short of either end of the 330 wide back.
  const bar = node('bar', { x: 5 - BAR / 2, anchor: [0, 0.5], size: [0, 30] }, [sliced('ui/bar_fill')]);
  const levelProgress = make(Bar, { bar, totalLength: BAR - 10 });
  const full = node('full', {}, [
    node('words', { size: [BAR, 40] }, text(i18nKeys.MAKEUP_PASSPORT_TOP_LEVEL, look)),
    node('star', { x: -BAR / 2 - 14, size: [58, 58] }, [picture('property/2-1')]),
  ]);

  // The height starts at 0 and comes from the layout. With the anchor at the top edge, added rows
  // extend the list downwards.
  const content = node('lines', { size: [VIEW[0], 0], anchor: [0.5, 1] }, [make(Layout, { gap: GAP, grows: true })]);
  // Starts without height and is anchored at its bottom edge, so any height it is given extends
  // upwards from the foot, over the rows above it.
  const screen = node('cover', { size: [LINE[0], 0], anchor: [0.5, 0] }, [
    make(Sprite, { frame: 'ui/white', color: 0xf3dcb4, alpha: 30 }),
  ]);
  // The top edge sits at 650 / 2 = 325, the upper edge of the view. This outer layout stacks the
  // rows and the foot, so the foot moves down as the rows grow.
  const list = node('list', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { grows: true }),
    content,
    node('foot', {}, [screen]),
  ]);
  // Scrolls the outer list and not just the rows, so the foot with its cover moves along with
  // them.
  const scroll = make(ScrollView, { content: list });
  // A row of its own, built from the same prefab as those in the list but standing outside the
  // scroll view, so it stays in place while the list moves.
  const huge = rewardLine.build();
  const prize = huge.getComponent(PassportRewardLine)!;
  // Only the background for an unreached level is made lower, from 176 to 130. The one for a
  // reached level keeps its height.
  prize.closeBg.height = PRIZE;
  // The keys are the names by which the clips are played, so they must stay the same as in the
  // code that plays them.
  const clips = {
    anim_tongxingzheng_down_in: slideIn('bottom', 0.25, 200),
    anim_tongxingzheng_down_out: slideOut('bottom', 0.2, 200),
  };
  return node('passport', { size }, [
    make(PassportPop, {
      closeBtn,
      help,
      buy,
      exchange,
      getAll,
      cd,
      levelProgress,
      full,
      scroll,
      content,
      screen,
      rewardLine,
      curLevel,
      curScore,
      maxScore,
      huge: prize,
      line: [LINE[1], GAP],
    }),
    activityPanel({ look: 'pass', size, title: ['庄园通行证', 'Season Pass'], closeBtn }, [
      node('help', { x: -320, y: 610, size: [60, 60] }, [help, picture('ui/info')]),
      node('level', { x: -124, y: 196, size: [BAR, 40] }, [
        levelProgress,
        sliced('ui/bar_back'),
        bar,
        node('medal', { x: -BAR / 2 - 14, size: [78, 78] }, [picture('ui/knob')]),
        node('number', { x: -BAR / 2 - 14 }, curLevel),
        node('score', { x: 12 }, [
          make(Layout, { kind: 'row', gap: 4, grows: true }),
          node('current', {}, curScore),
          node('slash', {}, label('/', look)),
          node('needed', {}, maxScore),
        ]),
        full,
      ]),
      cd.node,
      node('heads', { y: 140 }, [
        node('free', { x: -222, size: [200, 44] }, [
          label(textOf(['免费', 'Free']), { fontSize: 32, color: colors.brown, overflow: 'shrink' }),
        ]),
        node('paid', { x: 172, size: [290, 44] }, [
          label(textOf(['通行证奖励', 'With the Pass']), { fontSize: 32, color: colors.violet, overflow: 'shrink' }),
        ]),
      ]),
      inset('levels', { y: -215, size: [VIEW[0] + 16, VIEW[1] + 12] }, [
        node('view', { size: VIEW }, [scroll, make(Mask), list]),
      ]),
      node('prize', { y: -478, active: false }, [
        make(Animation, { clips }),
        node('back', { size: [VIEW[0] + 20, PRIZE + 16] }, [band('pass')]),
        huge,
      ]),
      node('actions', { y: -618 }, [
        make(Layout, { kind: 'row', gap: 20, grows: true }),
        buy.node,
        exchange.node,
        getAll.node,
      ]),
    ]),
    propertyPart.build(),
  ]);
});
