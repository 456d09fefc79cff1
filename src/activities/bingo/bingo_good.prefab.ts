import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/store.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { advertSign } from '../../store/adverts/AdvertSign.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { BingoElementHandler } from './BingoElementHandler.ts';
import { bareReward } from './parts.ts';

const GOOD = [700, 168] as const;
const SLOTS = 4;
const SIDE = 112;

const struckThrough = (name: string) =>
  node(name, {}, [
    label('', { fontSize: 26, color: colors.soft }),
    node('line', { size: [0, 3] }, [
      make(Widget, { left: -3, right: -3 }),
      make(Sprite, { frame: 'ui/white', kind: 'sliced', color: colors.soft }),
    ]),
  ]);

const at = { x: 248, y: -6, size: [176, 86], color: 'green' } as const;

/** The price, with the former one over it. */
function price(name: string, icon: 'property/5-1' | null) {
  const number = label('', captionLook('green', 36));
  const made = priceButton(name, at, [...(icon ? [picture(icon)] : []), number]);
  number.node.add(
    node('cut', { y: 62, x: icon ? -24 : 0 }, [
      node('priceLay', {}, [
        make(Layout, { kind: 'row', grows: true }),
        struckThrough('priceInt'),
        struckThrough('priceFloat'),
      ]),
    ]),
  );
  return made;
}

/** A good of the bingo shop. */
export default prefab(() => {
  const rewardsNode = Array.from({ length: SLOTS }, (_, i) =>
    node(`reward${i}`, { x: -278 + 120 * i, size: [SIDE, SIDE] }, [
      node('normal', { size: [SIDE, SIDE] }, [picture('bingo/face_2')]),
      node('valuable', { size: [SIDE, SIDE] }, [picture('bingo/face_1')]),
      bareReward('common_reward', 96).node,
    ]),
  );
  const adBtn = priceButton('advert', at, [advertSign(), text(i18nKeys.COMMON_FREE, captionLook('green', 34))]);
  const [exchangeBtn, buyBtn] = [price('exchange', 'property/5-1'), price('buy', null)];
  const times = label('', { fontSize: 25, color: colors.soft, overflow: 'shrink' });
  const title = label('', { fontSize: 34, color: colors.brown, align: 'left', overflow: 'shrink' });
  const claimed = node('claimed', { x: 248, size: [84, 72] }, [picture('ui/check')]);
  return node('good', { size: GOOD }, [
    make(BingoElementHandler, { rewardsNode, adBtn, buyBtn, exchangeBtn, claimed, times, title }),
    node('body', { size: GOOD }, [
      sliced('ui/cell'),
      ...rewardsNode,
      node('title', { x: -202, size: [340, 50], anchor: [0, 0.5] }, title),
      adBtn.node,
      exchangeBtn.node,
      buyBtn.node,
      node('times', { x: 248, y: -62, size: [176, 32] }, times),
      claimed,
    ]),
  ]);
});
