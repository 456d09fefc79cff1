import { make, node } from '../../../engine/prefab.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { picture } from '../../../ui/widgets/panel.ts';
import { label } from '../../../ui/widgets/text.ts';
import { CoinPackHandler } from '../cells/CoinPackHandler.ts';
import { card, cellButton, priceLook } from './parts.ts';

/** A pack of one currency, with a badge for its first purchase. */
export function coinPackCell(): CoinPackHandler {
  const icon = make(Sprite);
  const count = label('', { fontSize: 38, color: colors.brown, overflow: 'shrink' });
  const price = label('', priceLook);
  const buy = cellButton([price]);
  const off = label('', { fontSize: 28, outline: 0x95222f, overflow: 'shrink' });
  const offNode = node('first', { x: 88, y: 112, size: [104, 104] }, [
    picture('store/discount'),
    node('more', { angle: -10, size: [72, 40] }, off),
  ]);
  const handler = make(CoinPackHandler, {
    buyBtn: buy,
    priceLabel: price,
    icon,
    countLabel: count,
    offNode,
    offLabel: off,
  });
  card(handler, icon, count, buy, [offNode]);
  return handler;
}
