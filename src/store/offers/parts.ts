import '../../engine/frames/store.gen.ts';
import type { ComponentClass } from '../../engine/Component.ts';
import type { Label } from '../../engine/Label.ts';
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe, spin } from '../../engine/motion/clips.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node, type Part } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import type { PriceButton } from '../../ui/buttons/PriceButton.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { rewardItemNode } from '../../wallet/rewards/rewardItemParts.ts';

// What the popups that sell a pack share.

interface Sized extends NodeProps {
  size: readonly [width: number, height: number];
}

/** The coloured ground on which an offer shows what it holds, with light that turns behind it. */
export function showcase(name: string, { color, ...props }: Sized & { color: number }, parts: readonly Node[]): Node {
  const [width, height] = props.size;
  return node(name, props, [
    make(Sprite, { frame: 'offer/stage', kind: 'sliced', color }),
    node('light', { size: [width - 20, height - 20] }, [
      make(Mask),
      node('rays', { size: [900, 900], opacity: 110 }, [
        picture('reward/rays'),
        make(Animation, { clips: { spin: spin(30) }, playOnLoad: true }),
      ]),
    ]),
    ...parts,
  ]);
}

/** The one button of an offer. It breathes, for it is what matters. */
export function buyButton(props: Sized, others: readonly Part[] = []): { buy: PriceButton; price: Label } {
  const look = captionLook('green', 46);
  const price = label('', look);
  const sign = text(i18nKeys.COMMON_DOLLAR_SYMBOL, look);
  return { buy: priceButton('buy', { color: 'green', ...props }, [sign, price], others), price };
}
export const breathing = () => make(Animation, { clips: { breathe: breathe(1.6, 1.04) }, playOnLoad: true });

/** What the pack would cost without its discount, struck through. */
export function oldPrice(props: NodeProps = {}): { node: Node; offPrice: Label } {
  const look = { fontSize: 32, color: colors.soft };
  const price = label('', look);
  const line = node('line', { size: [0, 4] }, [
    make(Sprite, { frame: 'ui/white', color: 0xe2574c }),
    make(Widget, { left: -28, right: -4 }),
  ]);
  const row = node('old_price', { size: [0, 32], ...props }, [
    make(Layout, { kind: 'row', gap: 6, grows: true }),
    node('sign', {}, text(i18nKeys.COMMON_DOLLAR_SYMBOL, look)),
    node('price', {}, [price, line]),
  ]);
  return { node: row, offPrice: price };
}

/** A seal with the discount: 1.5折, or 85% OFF. */
export function discountSeal(props: NodeProps = {}): { node: Node; cutHead: Label; cutBody: Label } {
  const look = { color: colors.white, outline: 0xa01f36 };
  const [head, body] = [label('', { ...look, fontSize: 54 }), label('', { ...look, fontSize: 34 })];
  const seal = node('discount', { size: [164, 164], angle: 8, ...props }, [
    picture('store/discount'),
    node('parts', { y: 14, size: [0, 60] }, [
      make(Layout, { kind: 'row', gap: -2, grows: true }),
      node('head', {}, head),
      node('body', { y: -6 }, body),
    ]),
    node('unit', { y: -30 }, label(textOf(['折', 'OFF']), { ...look, fontSize: 30 })),
  ]);
  return { node: seal, cutHead: head, cutBody: body };
}

/** A cell of a pack, with room for a long name. */
export function packCell<Item extends RewardItem>(type: ComponentClass<Item>): Item {
  const item = rewardItemNode('reward', type as unknown as typeof RewardItem).getComponent(type)!;
  const name = item.reward_name!;
  Object.assign(name, { wrap: 176, lineHeight: 28 });
  Object.assign(name.node, { width: 176, height: 58, y: name.node.y - 10 });
  item.showBg();
  return item;
}

/** The time that is left, with a clock; the popup writes it. */
export function timeLeft(props: NodeProps = {}): { node: Node; time: Label } {
  const time = label('', { fontSize: 30, overflow: 'shrink' });
  const made = node('time_left', { size: [226, 54], ...props }, [
    sliced('ui/pill'),
    node('clock', { x: -84, size: [44, 44] }, [picture('icon/clock')]),
    node('time', { x: 20, size: [160, 40] }, time),
  ]);
  return { node: made, time };
}
