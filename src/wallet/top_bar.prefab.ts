import type { Component } from '../engine/Component.ts';
import type { FrameName } from '../engine/frames.gen.ts';
import { Animation } from '../engine/motion/Animation.ts';
import type { Clip } from '../engine/motion/Clip.ts';
import { beat, clip, fadeOut, jump, pop, pulse, shake, withEvent } from '../engine/motion/clips.ts';
import { Skeleton } from '../engine/motion/Skeleton.ts';
import type { Node } from '../engine/Node.ts';
import { make, node, prefab } from '../engine/prefab.ts';
import { Layout } from '../engine/ui/Layout.ts';
import { Widget } from '../engine/ui/Widget.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { ButtonFixed } from '../ui/buttons/ButtonFixed.ts';
import { LabelHelperNumAnim } from '../ui/progress/LabelHelperNumAnim.ts';
import { progressBar } from '../ui/widgets/bars.ts';
import { redDot } from '../ui/widgets/cell.ts';
import { colors } from '../ui/widgets/colors.ts';
import { picture, sliced } from '../ui/widgets/panel.ts';
import { label } from '../ui/widgets/text.ts';
import { barClips } from './barClips.ts';
import { crystalGlow, crystalSun } from './crystalEffects.ts';
import powerCapacity from './labels/power_capacity.prefab.ts';
import { PropertyCrystalAnim } from './PropertyCrystalAnim.ts';
import { type Counter, PropertyUI, TIME_BELOW } from './PropertyUI.ts';

/** higher than what is drawn, for thumbs */
const SIZE = [150, 84] as const;
/** where an icon stands on its counter */
const ICON = { x: -50, y: 1 };

interface Extras {
  /** further components of the button's node */
  button?: readonly Component[];
  /** in the number's place, or below it */
  numbers?: readonly Node[];
  behindIcon?: readonly Node[];
  onIcon?: readonly Node[];
  below?: readonly Node[];
}

function counter(type: PropertyType, name: string, frame: FrameName, extras: Extras = {}): Counter {
  const button = make(ButtonFixed);
  const gain = make(Animation, { clips: { anim_icons_006_fankui: beat(0.35, 1.25) } });
  const icon = node('icon', { ...ICON, size: [62, 62] }, [picture(frame), gain, ...(extras.onIcon ?? [])]);
  const number = make(LabelHelperNumAnim);
  node(name, { size: SIZE }, [
    button,
    ...(extras.button ?? []),
    node('back', { x: 4, size: [142, 50] }, [sliced('ui/counter')]),
    ...(extras.below ?? []),
    node('numbers', { x: 24, y: -1, size: [84, 0] }, [
      make(Layout, { gap: -16, grows: true }),
      node('number', { size: [84, 40] }, [
        label('0', { fontSize: 30, outline: colors.brown, overflow: 'shrink' }),
        number,
      ]),
      ...(extras.numbers ?? []),
    ]),
    ...(extras.behindIcon ?? []),
    icon,
  ]);
  return { type, button, icon, gain, number };
}

function starCounter() {
  const progress = progressBar('progress', { x: 22, y: -32, size: [104, 20] });
  const dot = redDot({ x: 64, y: 18, size: [36, 36] });
  const made = counter(PropertyType.Star, 'star', 'property/2-1', { below: [progress.node, dot] });
  return { made, progress, dot };
}

function powerCounter() {
  const time = label('', { fontSize: 28, color: 0xffe9b0, outline: colors.brown, overflow: 'shrink' });
  const plus = node('add', { x: 22, y: -20, size: [30, 30] }, [picture('ui/more')]);
  const endless = make(Animation, { clips: { shine: pulse(1.2, 1.12) }, playOnLoad: true });
  const free = node('infinite', { size: [84, 40] }, [
    endless,
    node('sign', {}, label('∞', { fontSize: 46, color: 0xffe27a, outline: colors.brown })),
  ]);
  const made = counter(PropertyType.Power, 'power', 'property/3-1', {
    numbers: [free],
    below: [node('time', { ...TIME_BELOW, size: [92, 36] }, time)],
    onIcon: [plus],
  });
  made.button.node.add(powerCapacity.build());
  return { made, time, endless };
}

function crystalCounter() {
  const rebound = (of: Clip) => withEvent(withEvent(of, { at: 0.4, call: 'guangquan' }), { at: 1, call: 'tishi' });
  const ani = make(Animation, {
    clips: {
      anim_crystal1_001_rebound1: rebound(beat(0.35, 1.2)),
      anim_crystal1_002_rebound2: rebound(beat(0.5, 1.4)),
    },
  });
  const dot = make(Animation, { clips: { anim_dot_002_idle: pulse(1.4, 1.1), anim_dot_003_jump: jump(0.5, 14) } });
  const dotNode = redDot({ x: 64, y: 18, size: [36, 36] });
  dotNode.attach(dot);
  const [glow, sun] = [make(Skeleton, { data: crystalGlow }), make(Skeleton, { data: crystalSun })];
  const made = counter(PropertyType.Crystal, 'crystal', 'property/1-1', {
    button: [ani, make(PropertyCrystalAnim)],
    behindIcon: [node('sun', ICON, [sun]), node('glow', ICON, [glow]), node('crystal1', { ...ICON, size: [62, 62] })],
    below: [dotNode],
  });
  return { made, ani, dot, glow, sun };
}

/** What the player owns, along the upper edge. */
export default prefab(() => {
  const star = starCounter();
  const power = powerCounter();
  const gold = counter(PropertyType.Gold, 'gold', 'property/4-1', {
    button: [
      make(Animation, { clips: { anim_ui_progressbar_01_in: pop(0.3), anim_ui_progressbar_02_out: fadeOut(0.15) } }),
    ],
  });
  const diamond = counter(PropertyType.Diamond, 'diamond', 'property/5-1');
  const crystal = crystalCounter();
  const spIconTicket = make(Animation, {
    clips: {
      come: clip('come', 1.2, {
        opacity: [
          [0, 255],
          [0.7, 255],
          [1, 0],
        ],
        angle: shake(1.2, 12).tracks[0]!.keys,
      }),
    },
  });
  const mainAnim = make(Animation, { clips: barClips });
  return node('top_bar', { size: [790, 64] }, [
    make(PropertyUI, {
      counters: [star.made, power.made, gold, diamond, crystal.made],
      mainAnim,
      spIconTicket,
      crystalDot: crystal.dot,
      crystalAni: crystal.ani,
      crystalEff: crystal.glow,
      crystal_sun: crystal.sun,
      timeTxt: power.time,
      powerAni_infinite: power.endless,
      star_progress: star.progress,
      star_dot: star.dot,
    }),
    make(Widget, { top: 14, centerX: 0, clear: true }),
    node('fit', {}, [
      node('up', {}, [
        mainAnim,
        node('anim_node', { size: [0, 60] }, [
          make(Layout, { kind: 'row', gap: 10, grows: true }),
          ...[star.made, power.made, gold, diamond, crystal.made].map(({ button }) => button.node),
        ]),
        node('ticket', { x: 250, y: -66, size: [62, 62], opacity: 1 }, [picture('property/6-1'), spIconTicket]),
      ]),
    ]),
  ]);
});
