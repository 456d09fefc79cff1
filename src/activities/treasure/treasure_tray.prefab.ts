import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/orders.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { readySpine } from '../../orders/cardClips.ts';
import orderElement from '../../orders/order_element.prefab.ts';
import { CARD } from '../../orders/order_tray.prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { captionLook } from '../../ui/widgets/button.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { ActTreasureOrderContent } from './ActTreasureOrderContent.ts';
import { ActTreasureOrderTray } from './ActTreasureOrderTray.ts';

const size = [195, CARD.height] as const;
/** the card's face, as those of the orders beside it */
const FACE = { y: -16, size: [CARD.width, 134] } as const;
const FOOT = -75;

/** Beside the order bar: a task of the treasure hunt, over which the panda looks. */
export default prefab(() => {
  const thingContent = node('thing', { y: 4, size: [0, 92] }, [make(Layout, { kind: 'row', grows: true })]);
  const spineEff = node('ready', { y: FACE.y, active: false }, [
    make(Skeleton, { data: readySpine }),
    node('card', { size: FACE.size }, [sliced('order/card_ready')]),
    node('shine', { size: [250, 220] }, [make(Sprite, { frame: 'effect/glow', color: 0xe9ffb0 })]),
  ]);
  const [btn, btnGo] = [make(ButtonFixed), make(ButtonFixed)];
  node('go', { y: FOOT, size: [172, 66], active: false }, [
    btnGo,
    sliced('ui/button_green'),
    node('caption', { y: 4, size: [136, 42] }, text(i18nKeys.COMMON_CLAIM, captionLook('green', 30))),
  ]);
  const orderTray = make(ActTreasureOrderTray, {
    thingContent,
    btnGo,
    spineEff,
    btn,
    OrderElementPrefab: orderElement,
  });
  return node('act_treasure_order', { size }, [
    make(ActTreasureOrderContent, { orderTray }),
    node('order_tray', { size }, [
      orderTray,
      node('panda', { y: 68, size: [104, 94] }, [
        picture('treasure/panda_head'),
        make(Animation, { clips: { breathe: breathe(2.4) }, playOnLoad: true }),
      ]),
      node('card', FACE, [sliced('order/card')]),
      spineEff,
      thingContent,
      node('points', { y: FOOT, size: [72, 52] }, [
        sliced('ui/counter'),
        node('icon', { size: [46, 46] }, [picture('prop_icon/prop_4_4_1')]),
      ]),
      node('touch', { size }, [btn]),
      btnGo.node,
    ]),
  ]);
});
