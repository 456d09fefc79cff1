import '../../../engine/frames/store.gen.ts';
import { Formatter } from '../../../core/Formatter.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { PathSprite } from '../../../ui/pictures/PathSprite.ts';
import { SizeLimitedScaler } from '../../../ui/SizeLimitedScaler.ts';
import { captionLook } from '../../../ui/widgets/button.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { sliced } from '../../../ui/widgets/panel.ts';
import { priceButton } from '../../../ui/widgets/price.ts';
import { label } from '../../../ui/widgets/text.ts';
import { GiftBagData } from '../cells/GiftBagData.ts';
import { stays, WIDTH } from './parts.ts';

/** A large offer: its scene on the right, what it holds and costs on the left. */
export default prefab(() => {
  const giftBg = make(PathSprite);
  const title = label('', { fontSize: 42, outline: colors.violet, align: 'left', overflow: 'shrink' });
  const contents = Array.from({ length: 4 }, (_, i) => {
    const picture = make(SizeLimitedScaler, { limitedWidth: 66, limitedHeight: 66 });
    const count = label('', { fontSize: 26, outline: colors.brown });
    node(`${i}`, { x: i * 92 - 300, y: 14, size: [84, 84] }, [
      sliced('ui/cell'),
      node('picture', { y: 4 }, [make(Sprite), picture]),
      node('count', { x: 8, y: -28 }, count),
    ]);
    return { picture, count };
  });
  const bagGiftButton = priceButton('buy', { x: -242, y: -76, size: [204, 88], color: 'green' }, [
    label('', captionLook('green', 42)),
  ]);
  const time = stays(-112, -76);
  time.format = Formatter.formatTimeStr;
  return node('gift_bag', { size: [WIDTH, 264] }, [
    make(GiftBagData, { giftBg, title, contents, time, bagGiftButton }),
    node('scene', { size: [WIDTH, 264] }, [make(Sprite), giftBg]),
    node('title', { x: -342, y: 88, size: [400, 56], anchor: [0, 0.5] }, title),
    ...contents.map(({ picture }) => picture.node.parent!),
    bagGiftButton.node,
    time.node,
  ]);
});
