import type { ComponentClass } from '../../engine/Component.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { float } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { buttonSize, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import type { CurrencyPackPop } from './CurrencyPackPop.ts';
import { breathing, buyButton, showcase } from './parts.ts';

interface Look {
  title: TextPair;
  /** why one would want it now */
  words: TextPair;
  frame: FrameName;
  color: number;
}
const size = [620, 880] as const;

/** The popup of a pack that holds one currency: how much of it, for what. */
export function currencyPack(
  name: string,
  type: ComponentClass<CurrencyPackPop>,
  { title, words, frame, color }: Look,
): Node {
  const closeBtn = closeButton();
  const count = label('', { fontSize: 76, color: colors.white, outline: colors.violet });
  const { buy, price } = buyButton({ y: -334, size: [340, buttonSize.large[1]] }, [breathing()]);
  return node(name, { size }, [
    make(type, { closeBtn, count, buyBtn: buy, price }),
    panel({ size, title: label(textOf(title), titleLook), closeBtn }, [
      showcase('goods', { y: 100, size: [540, 510], color }, [
        node('glow', { y: 46, size: [500, 500] }, [picture('reward/glow')]),
        node('picture', { y: 46, size: [340, 340] }, [
          picture(frame),
          make(Animation, { clips: { float: float(2.6, 9) }, playOnLoad: true }),
        ]),
        node('count', { y: -188 }, count),
      ]),
      node('words', { y: -212, size: [520, 80] }, [
        label(textOf(words), { fontSize: 30, lineHeight: 40, color: colors.brown, overflow: 'shrink', wrap: 520 }),
      ]),
      buy.node,
    ]),
  ]);
}
