import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import { type ButtonColor, captionLook, closeButton } from '../widgets/button.ts';
import { bodyLook, inset, panel, picture, sliced, titleLook } from '../widgets/panel.ts';
import { priceButton } from '../widgets/price.ts';
import { label, text } from '../widgets/text.ts';
import { type AdvertCell, TipsPop } from './TipsPop.ts';

const tipLook = { ...bodyLook, fontSize: 32, overflow: 'shrink' } as const;
const icon = { x: -190, size: [120, 120] } as const;

/** A button whose picture and text stand in its middle together, or the text alone. */
function choice(name: string, color: ButtonColor) {
  const picture = make(Sprite);
  const caption = label('', captionLook(color, 40));
  const tip = text(i18nKeys.COMMON_WATCH, { ...bodyLook, fontSize: 24 });
  const below = node('text2', { y: -66, active: false }, tip);
  const button = priceButton(name, { size: [262, 104], color }, [picture, caption], [below]);
  return { button, picture, caption, tip };
}

/** The hint dialog; the store gives it the cell that offers an advert. */
export function hintDialog(adGoods: AdvertCell | null = null): Node {
  const closeBtn = closeButton();
  const title = label('', titleLook);
  const [one, two] = [choice('one', 'green'), choice('two', 'blue')];
  const coinIcon = node('coin', icon, [picture('property/4-1')]);
  const diamondIcon = node('diamond', icon, [picture('property/5-1')]);
  const oneTip = node('one_tip', { y: 64 }, [
    coinIcon,
    diamondIcon,
    node('tip', { x: 70, size: [370, 220] }, label('', { ...tipLook, wrap: 370 })),
  ]);
  const twoTip = node('two_tip', { y: 64 }, [node('tip', { size: [530, 220] }, label('', { ...tipLook, wrap: 530 }))]);
  const count = label('0', { fontSize: 30, outline: 0x4a200c });
  const property = node('tickets', { x: -190, y: 199, size: [130, 52] }, [
    sliced('ui/pill'),
    node('icon', { x: -42, size: [58, 58] }, [picture('property/6-1')]),
    node('count', { x: 18 }, count),
  ]);
  const buttons = [one.button.node, ...(adGoods ? [adGoods.node] : []), two.button.node];
  return node('refresh_confirm', { size: [640, 590] }, [
    make(TipsPop, {
      closeBtn,
      title,
      oneTip,
      twoTip,
      oneBtn: one.button,
      oneBtnIcon: one.picture,
      oneBtnTip: one.caption,
      oneBtnTip2: one.tip,
      twoBtn: two.button,
      twoBtnIcon: two.picture,
      twoBtnTip: two.caption,
      coinIcon,
      diamondIcon,
      adGoods,
      property,
      property_count: count,
    }),
    panel({ size: [640, 590], title, closeBtn }, [
      inset('back', { y: 64, size: [560, 270] }),
      oneTip,
      twoTip,
      property,
      node('buttons', { y: -165, size: [0, 104] }, [make(Layout, { kind: 'row', gap: 24, grows: true }), ...buttons]),
    ]),
  ]);
}
