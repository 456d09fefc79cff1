/*
 * Builds the page for one pack: title and clock above, three things in the middle, and the price
 * or a tip below. The parts are made first, because PackInfoHandler gets them as references while
 * their nodes go into the visual tree. Its texts start empty and are filled by the handler's init.
 */
import { ItemInfoHandler } from '../../../board/book/ItemInfoHandler.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { Layout } from '../../../engine/ui/Layout.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { picture, sliced } from '../../../ui/widgets/panel.ts';
import { priceButton } from '../../../ui/widgets/price.ts';
import { label } from '../../../ui/widgets/text.ts';
import { rewardItemNode } from '../../../wallet/rewards/rewardItemParts.ts';
import { priceLook } from '../../mall/sections/parts.ts';
import { oldPrice } from '../../offers/parts.ts';
import { clock } from '../parts.ts';
import { PackInfoHandler } from './PackInfoHandler.ts';

/**
 * Also the size of the shelf's view and mask, so that exactly one page fits.
 */
export const PACK = [560, 300] as const;

/**
 * Turns a common reward cell into one for a pack: its info button becomes the button for the
 * description, and the name is dropped. Both old fields are set to null, so that the handler no
 * longer holds the button in its former role or a destroyed label.
 */
function content(i: number): ItemInfoHandler {
  const cell = rewardItemNode(`content_${i}`, ItemInfoHandler);
  const item = cell.getComponent(ItemInfoHandler)!;
  item.desBtn = item.info as typeof item.desBtn;
  item.info = null;
  item.reward_name!.node.destroy();
  item.reward_name = null;
  // The three cells stand at -168, 0 and 168.
  Object.assign(cell, { x: (i - 1) * 168, y: 20 });
  return item;
}

/** A pack of three things on a page of its shelf. */
export default prefab(() => {
  const items = [0, 1, 2].map(content);
  const titleLab = label('', { fontSize: 32, color: colors.brown, align: 'left', overflow: 'shrink' });
  const price = label('', priceLook);
  const buyBtn = priceButton('buy', { x: 150, y: -100, size: [220, 82], color: 'green' }, [price]);
  const buyTip = label('', { fontSize: 30, color: colors.soft, overflow: 'shrink' });
  const time = clock('time', { x: 190, y: 120 });
  const old = oldPrice({ x: -46, y: -98 });
  const seal = { fontSize: 32, color: colors.white, outline: 0x95222f };
  const [priceInt, priceFloat] = [label('', seal), label('', { ...seal, fontSize: 26 })];
  // Groups the old price and the seal, so that the handler hides both with one switch when the
  // pack can't be bought. It has no offset of its own, so its children are placed like their
  // neighbours.
  const offPriceNode = node('off', {}, [
    old.node,
    node('seal', { x: -190, y: -98, size: [112, 112] }, [
      picture('store/discount'),
      node('number', { angle: -10, size: [0, 40] }, [
        make(Layout, { kind: 'row', grows: true }),
        node('int', {}, priceInt),
        node('float', {}, priceFloat),
      ]),
    ]),
  ]);
  // The tip and the buy button share the height -100; the handler shows just one of them.
  return node('supply_pack', { size: PACK }, [
    make(PackInfoHandler, {
      buyBtn,
      buyTip,
      price,
      items,
      timeNode: time.box,
      timeDownLab: time.time,
      offPriceNode,
      priceInt,
      priceFloat,
      offPriceLab: old.offPrice,
      titleLab,
    }),
    node('visual', { size: PACK }, [
      sliced('ui/cell'),
      node('title', { x: -250, y: 120, size: [360, 46], anchor: [0, 0.5] }, titleLab),
      time.box,
      ...items.map((item) => item.node),
      offPriceNode,
      buyBtn.node,
      node('tip', { x: 0, y: -100, size: [500, 50] }, buyTip),
    ]),
  ]);
});
