import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe, endless } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Bar } from '../../engine/ui/Bar.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { activityPanel } from '../shared/looks.ts';
import { MakeUpPassportPop } from './MakeUpPassportPop.ts';
import boxRewardLine from './makeup_box_line.prefab.ts';
import rewardLine, { COLUMNS, LINE } from './makeup_reward_line.prefab.ts';
import { themes } from './themes.ts';

const size = [760, 1390] as const;
const VIEW = [662, 560] as const;
const BAR = 330;

/** The head of a track that is bought: its price, or that one has it, and the bonus that it brings. */
function track(name: string, x: number, color: 'orange' | 'purple', words: readonly [string, string]) {
  const price = label('', captionLook(color, 36));
  const none = node('bought', { size: [54, 46] }, [picture('ui/check')]);
  const add = label('', { fontSize: 24, color: colors.white, overflow: 'shrink' });
  const made = priceButton(
    name,
    { x, y: 96, color, size: [204, 118], words: [label(textOf(words), captionLook(color, 30))] },
    [text(i18nKeys.COMMON_DOLLAR_SYMBOL, captionLook(color, 36)), price],
    [
      Object.assign(none, { y: -16 }),
      node('bonus', { y: 74, size: [204, 40] }, [sliced('ui/pill'), node('words', { size: [184, 32] }, add)]),
      make(Animation, { clips: { anim_anniu_tandong_loop2: endless(breathe(1.6, 1.04)) } }),
    ],
  );
  return { made, price, none, add };
}

/** The makeup pass, in one of the board's looks. */
export function makeupPass(theme: number): Node {
  const { icon, look, pass } = themes[theme]!;
  const closeBtn = closeButton();
  const help = make(ButtonFixed);
  const first = track('first', COLUMNS[1]!, 'orange', ['星光', 'Starlight']);
  const second = track('second', COLUMNS[2]!, 'purple', ['月光', 'Moonlight']);
  const action = (name: string, color: 'green' | 'blue', words: readonly [string, string]) =>
    button(name, { color, size: [300, 104] }, label(textOf(words), captionLook(color, 38)));
  const exchange = action('exchange', 'blue', ['购买等级', 'Buy Levels']);
  const getAll = action('get_all', 'green', ['全部领取', 'Claim All']);
  getAll.node.attach(make(ButtonHelperCanGray));

  const numbers = { fontSize: 32, color: colors.white, outline: colors.brown };
  const [curLevel, curScore, maxScore] = [
    label('', { ...numbers, fontSize: 40 }),
    label('', numbers),
    label('', numbers),
  ];
  const countDown = label('', { fontSize: 28, color: colors.white, overflow: 'shrink' });
  const bar = node('bar', { x: 5 - BAR / 2, anchor: [0, 0.5], size: [0, 30] }, [sliced('ui/bar_fill')]);
  const levelProgress = make(Bar, { bar, totalLength: BAR - 10 });
  const full = node('full', { size: [BAR, 40] }, text(i18nKeys.MAKEUP_PASSPORT_TOP_LEVEL, numbers));
  const lvNode = node('level', { x: -BAR / 2 - 14 }, [
    node('medal', { size: [78, 78] }, [picture('ui/knob')]),
    node('number', {}, curLevel),
  ]);
  const box = node('box', { x: -BAR / 2 - 14, size: [76, 76] }, [picture('icon/gift')]);

  const content = node('lines', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 6, grows: true, padding: { left: 0, right: 0, top: 6, bottom: 6 } }),
  ]);
  const scroll = make(ScrollView, { content });
  return node(`make_up_passport_pop_${theme}`, { size }, [
    make(MakeUpPassportPop, {
      closeBtn,
      help,
      lvNode,
      box,
      exchange,
      getAll,
      full,
      levelProgress,
      scroll,
      content,
      rewardLine,
      buy_fst_level: first.made,
      fst_lvl_price: first.price,
      fst_no_price: first.none,
      fst_lvl_add: first.add,
      buy_sec_level: second.made,
      sec_lvl_price: second.price,
      sec_no_price: second.none,
      sec_lvl_add: second.add,
      curLevel,
      curScore,
      maxScore,
      countDown,
      boxRewardLine,
      lineHeight: LINE[1],
    }),
    activityPanel({ look, size, title: pass, closeBtn }, [
      node('help', { x: -320, y: 610, size: [60, 60] }, [help, picture('ui/info')]),
      node('time', { x: 236, y: 500, size: [210, 50] }, [
        sliced('ui/pill'),
        node('clock', { x: -78, size: [38, 38] }, [picture('icon/clock')]),
        node('text', { x: 18, size: [150, 38] }, countDown),
      ]),
      node('progress', { x: -110, y: 216, size: [BAR, 40] }, [
        levelProgress,
        sliced('ui/bar_back'),
        bar,
        node('score', { x: 12 }, [
          make(Layout, { kind: 'row', gap: 4, grows: true }),
          node('current', {}, curScore),
          node('slash', {}, label('/', numbers)),
          node('needed', {}, maxScore),
        ]),
        full,
        lvNode,
        box,
      ]),
      node('free', { x: COLUMNS[0]!, y: 84, size: [180, 90] }, [
        node('icon', { y: 30, size: [84, 84] }, [picture(icon)]),
        node('words', { y: -32, size: [180, 40] }, [
          label(textOf(['免费', 'Free']), { fontSize: 32, color: colors.brown, overflow: 'shrink' }),
        ]),
      ]),
      first.made.node,
      second.made.node,
      inset('levels', { y: -262, size: [VIEW[0] + 16, VIEW[1] + 12] }, [
        node('view', { size: VIEW }, [scroll, make(Mask), content]),
      ]),
      node('actions', { y: -618, size: [0, 104] }, [
        make(Layout, { kind: 'row', gap: 20, grows: true }),
        exchange.node,
        getAll.node,
      ]),
    ]),
  ]);
}
