import '../../engine/frames/activities.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { beat, endless, float, glow, jump, on, pulse, shake, sway, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Bar } from '../../engine/ui/Bar.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { breathing, buyButton, discountSeal } from '../../store/offers/parts.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { activityPanel } from '../shared/looks.ts';
import { WishIngBottlePop } from './WishIngBottlePop.ts';

const size = [740, 950] as const;
const BAR = 540;

/** It stirs more, the fuller it is, and shakes when it gives back what it holds. */
const bottleFigure: SkeletonData = {
  parts: () => [node('bottle', { size: [230, 230] }, [picture('hud/wish')])],
  animations: {
    jump0: endless(on('bottle', sway(3, 3))),
    jump1: endless(on('bottle', float(2.4, 8))),
    jump2: endless(on('bottle', float(1.6, 12))),
    jump3: endless(on('bottle', jump(0.8, 30))),
    tili1: on('bottle', shake(0.8, 8)),
    tili2: on('bottle', shake(0.8, 12)),
    tili3: on('bottle', together(shake(0.8, 16), beat(0.8, 1.3))),
  },
};

function mark(i: number): Node {
  const words = label(textOf(['攒到这里就能打开', 'Fill it up to here']), {
    fontSize: 26,
    color: colors.brown,
    overflow: 'shrink',
  });
  return node(`mark${i + 1}`, {}, [
    node('pin', { size: [44, 44] }, [picture('ui/knob')]),
    node('count', { y: -48 }, label('', { fontSize: 30, color: colors.brown })),
    node('bubble', { y: 66, size: [250, 62], active: false }, [
      sliced('ui/cell'),
      node('words', { size: [220, 40] }, words),
    ]),
  ]);
}

export default prefab(() => {
  const closeBtn = closeButton();
  const info = make(ButtonFixed);
  const bottle = make(Skeleton, { data: bottleFigure });
  const light = node('light', { size: [400, 400] }, [
    picture('reward/glow'),
    make(Animation, { clips: { glow: glow(1.6) }, playOnLoad: true }),
  ]);
  const full = node('full', { size: [440, 440] }, [
    picture('reward/rays'),
    make(Animation, { clips: { pulse: pulse(1, 1.08) }, playOnLoad: true }),
  ]);
  const figure = node('holder', {}, [full, light, node('figure', {}, [bottle])]);
  const curCount = label('', { fontSize: 72, color: colors.white, outline: colors.violet });
  const cdTimeDown = label('', { fontSize: 28, color: colors.white, overflow: 'shrink' });

  const bar = node('bar', { x: 5 - BAR / 2, anchor: [0, 0.5], size: [0, 26] }, [sliced('ui/bar_fill')]);
  const progressBar = make(Bar, { bar, totalLength: BAR - 10 });
  const powerNodes = [0, 1, 2].map(mark);

  const goMerge = button('go_merge', { y: -368, color: 'green', size: buttonSize.large }, [
    text(i18nKeys.ACT_TREASURE_GOTO_MERGE, captionLook('green', 42)),
  ]);
  const claimBtn = button('claim', { y: -368, color: 'green', size: buttonSize.large }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 44)),
  ]);
  const seal = discountSeal({ x: 206, y: 8, scale: 0.7 });
  const { buy, price } = buyButton({ y: -368, size: [360, buttonSize.large[1]] }, [breathing(), seal.node]);
  const tip = (name: string, words: readonly [string, string]) =>
    node(name, { y: -264, size: [620, 84] }, [
      label(textOf(words), { fontSize: 30, lineHeight: 40, color: colors.brown, wrap: 620, overflow: 'shrink' }),
    ]);
  const tip_one = tip('tip_fill', [
    '合成时消耗的体力都会存进瓶子里',
    'The energy that you spend on merging fills the bottle',
  ]);
  const tip_two = tip('tip_open', [
    '打开许愿瓶，把消耗的体力全部拿回来！',
    'Open the bottle and get all that energy back!',
  ]);
  return node('wishing_bottle', { size }, [
    make(WishIngBottlePop, {
      closeBtn,
      info,
      bottle,
      buyBtn: buy,
      price,
      goMerge,
      claimBtn,
      progressBar,
      powerNodes,
      tip_one,
      tip_two,
      cutHead: seal.cutHead,
      cutBody: seal.cutBody,
      maxPowerAni: full,
      powerLightSp: light,
      curCount,
      cdTimeDown,
    }),
    activityPanel({ look: 'wish', size, title: ['许愿瓶', 'Wishing Bottle'], closeBtn, figure }, [
      node('time', { x: -236, y: 421, size: [210, 50] }, [
        sliced('ui/pill'),
        node('clock', { x: -78, size: [38, 38] }, [picture('icon/clock')]),
        node('text', { x: 18, size: [150, 38] }, cdTimeDown),
      ]),
      node('info', { x: -300, y: 42, size: [60, 60] }, [info, picture('ui/info')]),
      node('count', { y: -4 }, [
        make(Layout, { kind: 'row', grows: true }),
        node('power', { size: [84, 84] }, [picture('property/3-1')]),
        node('number', {}, curCount),
      ]),
      node('progress', { y: -152, size: [BAR, 36] }, [
        progressBar,
        sliced('ui/bar_back'),
        bar,
        node('marks', { x: 5 - BAR / 2 }, powerNodes),
      ]),
      tip_one,
      tip_two,
      goMerge.node,
      buy.node,
      claimBtn.node,
    ]),
  ]);
});
