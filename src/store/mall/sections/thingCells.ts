import type { Node } from '../../../engine/Node.ts';
import { make, node } from '../../../engine/prefab.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { ButtonFixed } from '../../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { redDot } from '../../../ui/widgets/cell.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { picture } from '../../../ui/widgets/panel.ts';
import { label, text } from '../../../ui/widgets/text.ts';
import { DailyGoodHandler } from '../cells/DailyGoodHandler.ts';
import { LimitedSupplyHandler } from '../cells/LimitedSupplyHandler.ts';
import { ValuablesHandler } from '../cells/ValuablesHandler.ts';
import { card, cellButton, priceLook } from './parts.ts';

/** What all cells for things have: picture, count, sold-out mark and the way to the book. */
function parts(price: Parameters<typeof cellButton>[0]) {
  const [icon, desBtn, count] = [
    make(Sprite),
    make(ButtonFixed),
    label('', { fontSize: 25, color: colors.soft, overflow: 'shrink' }),
  ];
  const buy = cellButton(price);
  const spDone = buy.node.add(node('done', { size: [68, 68], active: false }, [picture('ui/done')]));
  const info = node('info', { x: 92, y: 116, size: [44, 44] }, [desBtn, picture('ui/info')]);
  return { icon, desBtn, count, buy, spDone, info, common: { icon, desBtn, buyBtn: buy, spDone } };
}

export function supplyCell(): LimitedSupplyHandler {
  const [priceIcon, priceLabel] = [make(Sprite), label('', priceLook)];
  const { icon, count, buy, info, common } = parts([priceIcon, priceLabel]);
  const handler = make(LimitedSupplyHandler, {
    ...common,
    priceLabel,
    priceIcon,
    frequencyLabel: count,
    buyNode: buy.face,
  });
  card(handler, icon, count, buy, [info]);
  return handler;
}

export function valuableCell(): ValuablesHandler {
  const priceLabel = label('', priceLook);
  const { icon, count, buy, info, common } = parts([picture('property/5-1'), priceLabel]);
  const handler = make(ValuablesHandler, { ...common, priceLabel, count, buyNode: buy.face });
  card(handler, icon, count, buy, [info]);
  return handler;
}

export function dailyCell(): DailyGoodHandler {
  const { icon, count, buy, info, common } = parts([text(i18nKeys.COMMON_FREE, priceLook)]);
  const dot: Node = redDot({ x: -104, y: 132 });
  const handler = make(DailyGoodHandler, { ...common, dispBuy: buy.face, frequencyLabel: count, redDot: dot });
  const other = node('iconDefine', { active: false }, [picture('icon/gift')]);
  card(handler, icon, count, buy, [info, dot, other]);
  return handler;
}
