import type { Node } from '../../../engine/Node.ts';
import { make, node } from '../../../engine/prefab.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { sliced } from '../../../ui/widgets/panel.ts';
import { priceButton } from '../../../ui/widgets/price.ts';
import { label, text } from '../../../ui/widgets/text.ts';
import { priceLook } from '../../mall/sections/parts.ts';
import { clock, content, fullPrice, smallSeal } from '../parts.ts';
import { ShopShelfStall } from './ShopShelfStall.ts';

interface StallPlan {
  name: string;
  size: readonly [width: number, height: number];
  /** the middles of the cells for what a good contains */
  cells: readonly (readonly [x: number, y: number])[];
  title: { x: number; y: number; width: number; align?: 'left' };
  time: { x: number; y: number };
  buy: { x: number; y: number; width: number };
  /** the corner of the seal with the discount */
  seal: { x: number; y: number };
}

/** A stall in one of its two forms: for one thing, or for several side by side. */
export function stall({ name, size, cells, title, time, buy, seal }: StallPlan): Node {
  const contents = cells.map(([x, y], i) => content(`content_${i}`, { x, y, scale: 0.86 }));
  const { align = 'center' } = title;
  const lbName = label('', { fontSize: 28, color: colors.brown, align, overflow: 'shrink' });
  const [spPriceType, lbPriceValue] = [make(Sprite), label('', priceLook)];
  const buyBtn = priceButton('buy', { size: [buy.width, 78], color: 'green' }, [spPriceType, lbPriceValue]);
  const old = fullPrice({ y: 56 });
  const discount = smallSeal(seal);
  const left = label('', { fontSize: 25, color: colors.soft, align: 'left' });
  const boxRemainTimes = node('left', { x: buy.x - 14, y: buy.y - 56 }, [
    node('text', { anchor: [1, 0.5] }, text(i18nKeys.STORE_REMAIN_TIMES_LB, { fontSize: 25, color: colors.soft })),
    node('count', { x: 6, anchor: [0, 0.5] }, left),
  ]);
  const boxBuy = node('box_buy', { x: buy.x, y: buy.y }, [old.box, buyBtn.node]);
  const spDone = node('done', { x: buy.x, y: buy.y, size: [buy.width, 60], active: false }, [
    text(i18nKeys.STORE_ALREADY_BOUGHT, { fontSize: 30, color: colors.soft, overflow: 'shrink' }),
  ]);
  const countDown = clock('time', time);
  return node(name, { size }, [
    make(ShopShelfStall, {
      lbName,
      buyBtn,
      boxBuy,
      lbRemainTimes: left,
      boxRemainTimes,
      spDone,
      spPriceType,
      lbPriceValue,
      boxDiscount: discount.box,
      lbDiscount: discount.text,
      boxCountDown: countDown.box,
      lbCountDown: countDown.time,
      boxOriginPrice: old.box,
      lbOriginPrice: old.text,
      items: contents.map(({ item }) => item),
    }),
    node('visual', { size }, [
      sliced('ui/cell'),
      ...contents.map(({ box }) => box),
      node('name', { x: title.x, y: title.y, size: [title.width, 40] }, lbName),
      boxBuy,
      boxRemainTimes,
      spDone,
      countDown.box,
      discount.box,
    ]),
  ]);
}
