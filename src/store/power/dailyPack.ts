import { make, node } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { captionLook } from '../../ui/widgets/button.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { DailyInfoHandler } from '../offers/DailyInfoHandler.ts';
import { oldPrice } from '../offers/parts.ts';

const SIZE = [342, 384] as const;
const ITEMS = 3;

/** A pack of the day: its worth, what it holds, and its price. */
export function dailyPack(name: string): DailyInfoHandler {
  const items = Array.from({ length: ITEMS }, (_, i) => smallRewardItem(`${i}`, { size: [98, 98] }));
  const look = { fontSize: 28, outline: 0xa8520b } as const;
  const worth = label('', { ...look, fontSize: 36 });
  const price = label('', captionLook('green', 40));
  const buyBtn = priceButton('buy', { y: -126, size: [286, 96], color: 'green' }, [price]);
  const { node: old, offPrice } = oldPrice({ y: -52 });
  const priceNode = node('price', {}, [old, buyBtn.node]);
  const hook = node('bought', { y: -110, size: [92, 92] }, [picture('ui/check')]);
  const made = make(DailyInfoHandler, {
    offPriceLab: offPrice,
    price,
    priceInt: worth,
    priceNode,
    hook,
    buyBtn,
    items,
  });
  node(name, { size: SIZE }, [
    made,
    sliced('ui/cell'),
    node('worth', { y: 142, size: [262, 66] }, [
      sliced('store/ticket'),
      node('parts', { y: 3, size: [0, 50] }, [
        make(Layout, { kind: 'row', gap: 3, grows: true }),
        node('before', {}, label(textOf(['价值', '']), look)),
        node('number', {}, worth),
        node('after', {}, label(textOf(['%', '% value']), look)),
      ]),
    ]),
    node('items', { y: 36, size: [0, 98] }, [
      make(Layout, { kind: 'row', gap: 6, grows: true }),
      ...items.map((item) => item.node),
    ]),
    priceNode,
    hook,
  ]);
  return made;
}
