import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { pulse } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';

// Buttons that the dance floor and the wardrobe have in common.

/** In the upper left corner. */
export function backButton(): ButtonFixed {
  const made = make(ButtonFixed);
  const arrow = node('arrow', { x: -3, y: 5, size: [32, 44] }, [picture('ui/arrow')]);
  node('back', { size: [100, 100] }, [
    made,
    make(Widget, { left: 20, top: 14, clear: true }),
    sliced('ui/button_orange'),
    arrow,
  ]);
  return made;
}

/** A picture with its name below, from the top on the right. */
export function sideButton(name: string, frame: FrameName, words: TextPair, top: number, parts: readonly Node[] = []) {
  const made = make(ButtonFixed);
  node(name, { size: [136, 156] }, [
    made,
    make(Widget, { right: 14, top, clear: true }),
    node('glow', { y: 14, size: [190, 190] }, [picture('reward/glow')]),
    node('icon', { y: 16, size: [124, 124] }, [
      picture(frame),
      make(Animation, { clips: { pulse: pulse(1.8, 1.05) }, playOnLoad: true }),
    ]),
    node('name', { y: -58, size: [150, 42] }, [
      label(textOf(words), { fontSize: 29, color: colors.white, outline: colors.violet, overflow: 'shrink' }),
    ]),
    ...parts,
  ]);
  return made;
}
export const giftPackButton = (top: number, parts: readonly Node[] = []) =>
  sideButton('gift_pack', 'prop_icon/prop_6_13_1', ['舞会礼包', 'Party Pack'], top, parts);
