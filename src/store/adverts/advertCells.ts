import { Animation } from '../../engine/motion/Animation.ts';
import { pulse } from '../../engine/motion/clips.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { AdvertType } from '../../net/schema/enums.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { LabelOutlineHelperCanGray } from '../../ui/buttons/LabelOutlineHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { captionLook } from '../../ui/widgets/button.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { AdBtn } from './AdBtn.ts';
import { AdGoodHandler } from './AdGoodHandler.ts';
import { advertSign } from './AdvertSign.ts';

interface GoodProps extends NodeProps {
  size: readonly [width: number, height: number];
  advertType?: AdvertType;
}

const GREEN = 0x2c6d14;
const { outline: _, ...captionText } = captionLook('green');

/** The button that plays a video, or takes a ticket in its place. */
export function videoButton(name: string, props: GoodProps, caption = label('', captionText)) {
  const sign = advertSign();
  caption.fontSize = 0.4 * props.size[1];
  caption.companions = [...caption.companions, make(LabelOutlineHelperCanGray, { color: GREEN })];
  const button = priceButton(name, { ...props, color: 'green' }, [sign, caption], [make(AdBtn)]);
  button.node.attach(make(ButtonHelperCanGray, { forGnd: [button.face, sign.node, caption.node] }));
  return { button, caption };
}

/** An advert as one of the goods of a shop. */
export function advertGood(name: string, { size, advertType = AdvertType.AdvertTypeNone, ...props }: GoodProps) {
  const [width, height] = size;
  const [spThingIcon, spGoodsIcon] = [make(Sprite), make(Sprite)];
  const limits = { limitedWidth: width * 0.56, limitedHeight: height * 0.42 };
  const icon = (name: string, sprite: Sprite) =>
    node(name, { y: height * 0.14 }, [sprite, make(SizeLimitedScaler, limits)]);
  const number = label('', { fontSize: 34, outline: colors.brown });
  const times = label('', { fontSize: 24, color: colors.soft, overflow: 'shrink' });
  const { button, caption } = videoButton('claim', { size: [width - 24, 76], y: 50 - height / 2 });
  const details = make(ButtonFixed);
  const done = node('done', { y: 50 - height / 2, size: [64, 64] }, [picture('ui/check')]);
  const dot = redDot({ x: 14 - width / 2, y: height / 2 - 14 });
  dot.attach(make(Animation, { clips: { idle: pulse(1.4, 1.1) }, playOnLoad: true }));
  const made = make(AdGoodHandler, {
    advertType,
    btnBuy: button,
    btnDetail: details,
    spThingIcon,
    spGoodsIcon,
    lbRemainTimes: times,
    lbBuyButton: caption,
    spDoneIcon: done.getComponent(Sprite)!,
    lbNumber: number,
    redDot: dot,
  });
  node(name, { size, ...props }, [
    made,
    sliced('ui/cell'),
    icon('thing', spThingIcon),
    icon('goods', spGoodsIcon),
    node('number', { x: width * 0.2, y: 0 }, number),
    node('times', { y: 108 - height / 2, size: [width - 24, 32] }, times),
    node('details', { x: width / 2 - 26, y: height / 2 - 26, size: [44, 44] }, [details, picture('ui/info')]),
    button.node,
    done,
    dot,
  ]);
  return made;
}

/** The hint dialog's way to refresh the store's limited sale for a video. */
export function advertChoice(): AdGoodHandler {
  const { button } = videoButton('advert', { size: [262, 104] }, text(i18nKeys.COMMON_WATCH, captionText));
  const made = make(AdGoodHandler, {
    advertType: AdvertType.AdvertTypeLimitedSale,
    btnBuy: button,
    isEnableReport: false,
  });
  button.node.attach(made);
  return made;
}
