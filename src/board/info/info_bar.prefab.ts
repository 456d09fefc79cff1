import type { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { beat, pop } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { ViewStack } from '../../ui/views/ViewStack.ts';
import { type ButtonColor, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { FillThingInfo } from '../hints/FillThingInfo.ts';
import { Description, TIP } from './Description.ts';

const [WIDTH, HEIGHT] = [540, 156];
const OFFER = [112, 126] as const;
const SIDE = 14;

const caption = (words: TextPair, color: ButtonColor) => label(textOf(words), captionLook(color, 28));
const time = (color: ButtonColor) => label('', captionLook(color, 28));
const amount = (color: ButtonColor) => label('', captionLook(color, 30));

/** A tall button: what it does or how long that takes, over a price or a picture. */
const offer = (
  name: string,
  color: ButtonColor,
  words: readonly Label[],
  price: readonly (Label | Sprite)[],
  others: readonly Node[] = [],
) =>
  priceButton(name, { size: OFFER, color, active: false, words }, price, [
    make(Animation, { clips: { in: pop(0.28) } }),
    ...others,
  ]);

/** How full a producer is that must be fed. */
function fillInfo(): FillThingInfo {
  const icon = make(Sprite);
  const infoLb = label('', { fontSize: 28, color: colors.brown, overflow: 'shrink' });
  const button = make(ButtonFixed);
  const made = make(FillThingInfo, { fillThingSp: icon, fillThingInfoBtn: button, infoLb });
  node('fill', { size: OFFER, active: false }, [
    made,
    button,
    sliced('ui/cell'),
    node('icon', { y: 18, size: [66, 66] }, [icon]),
    node('count', { y: -38, size: [90, 34] }, infoLb),
  ]);
  return made;
}

/** The look of the video button for each kind of advert. */
function video() {
  const seconds = time('purple');
  const words = caption(['解锁', 'Unlock'], 'purple');
  const skips = caption(['跳过', 'Skip'], 'purple'); // what is left stands on the button beside it
  const tickets = label('', { fontSize: 26, outline: colors.violet });
  const adTicketNode = node('tickets', { x: 40, y: -50 }, [
    node('icon', { size: [48, 48] }, [picture('property/6-1')]),
    node('count', {}, tickets),
  ]);
  const made = offer('video', 'purple', [words, skips, seconds], [picture('icon/video')], [adTicketNode]);
  const looks = make(ViewStack, {
    viewStacks: [
      { name: 'unlock', nodes: [words.node] },
      { name: 'bubble', nodes: [seconds.node] },
      { name: 'cd', nodes: [skips.node] },
    ],
  });
  made.node.attach(looks);
  return {
    btnUnlockByAd: made,
    vsUnlockByAd: looks,
    lbUnlockByAdSec: seconds,
    adTicketNode,
    adTicket: tickets,
  };
}

/** What the selected thing is at the left, what can be done with it at the right. */
export default prefab(() => {
  const sellCount = amount('orange');
  const sellBtn = offer('sell', 'orange', [caption(['出售', 'Sell'], 'orange')], [picture('icon/gold'), sellCount]);

  const [speedDesc, speedCount, speedPrice] = [caption(['加速', 'Speed Up'], 'green'), time('green'), amount('green')];
  const speedUpBtn = offer('speed_up', 'green', [speedDesc, speedCount], [picture('icon/diamond'), speedPrice]);

  const [unlockDesc, unlockCount, unlockPrice] = [caption(['解锁', 'Unlock'], 'green'), time('green'), amount('green')];
  const unlockBtn = offer('unlock', 'green', [unlockDesc, unlockCount], [picture('icon/diamond'), unlockPrice]);
  const unlock2Btn = offer('open', 'green', [caption(['打开', 'Open'], 'green')], [picture('icon/clock')]);
  const free = text(i18nKeys.COMMON_FREE, captionLook('green', 28));
  const freeRestoreBtn = offer('free_restore', 'green', [free], [picture('icon/sync')]);
  const ad = video();
  const fillThingInfo = fillInfo();
  const clock = label('', { fontSize: 26, color: colors.brown, overflow: 'shrink', wrap: 100 });
  const timeTipNode = node('time_left', { size: OFFER, active: false }, [
    node('icon', { y: 24, size: [56, 56] }, [picture('icon/clock')]),
    node('time', { y: -32, size: [106, 58] }, clock),
  ]);
  const offers = node('offers', { x: WIDTH / 2 - SIDE, anchor: [1, 0.5], size: [0, OFFER[1]] }, [
    make(Layout, { kind: 'row', gap: 6, grows: true }),
    fillThingInfo.node,
    timeTipNode,
    ad.btnUnlockByAd.node,
    freeRestoreBtn.node,
    speedUpBtn.node,
    unlockBtn.node,
    unlock2Btn.node,
    sellBtn.node,
  ]);

  const lineHeight = i18n.language === 'zh' ? 29 : 26; // Chinese letters fill their whole height
  const [title, addition, itemTip] = [
    label('', { fontSize: 30, color: colors.brown, align: 'left', overflow: 'shrink' }),
    label('', { fontSize: 24, color: colors.soft, align: 'left', overflow: 'shrink' }),
    label('', { fontSize: 24, lineHeight, color: colors.brown, align: 'left', overflow: 'shrink' }),
  ];
  const bookViewBtn = make(ButtonFixed, { pressedScale: 0.97 });
  const words = node('words', { x: SIDE - WIDTH / 2, anchor: [0, 0.5], size: [0, HEIGHT] }, [
    bookViewBtn,
    node('book', { x: 20, y: 56, size: [34, 34] }, [picture('ui/info')]),
    node('title', { x: 42, y: 56, anchor: [0, 0.5], size: [0, 36] }, title),
    node('category', { x: 4, y: 30, anchor: [0, 0.5], size: [0, 28] }, addition),
    node('tip', { x: 4, y: TIP, anchor: [0, 0.5], size: [0, 94] }, [
      itemTip,
      make(Animation, { clips: { in: beat(0.3, 1.04) } }),
    ]),
  ]);
  const normalNode = node('normal', {}, [words, offers]);

  const cancelBtn = priceButton('undo', { x: WIDTH / 2 - SIDE - 62, size: [124, 90], color: 'blue' }, [
    label(textOf(['撤销', 'Undo']), captionLook('blue', 32)),
  ]);
  const otherTips = label('', { fontSize: 28, color: colors.brown, overflow: 'shrink' });
  const otherNode = node('other', {}, [node('tip', { size: [0, HEIGHT - 40] }, otherTips), cancelBtn.node]);

  const made = make(Description, {
    title,
    addition,
    itemTip,
    bookViewBtn,
    words,
    offers,
    sellBtn,
    sellCount,
    freeRestoreBtn,
    unlock2Btn,
    ...ad,
    speedUpBtn,
    speedDesc: speedDesc.node,
    speedTime: speedCount.node,
    speedCount,
    speedPrice,
    unlockBtn,
    unlockDesc: unlockDesc.node,
    unlockTime: unlockCount.node,
    unlockCount,
    unlockPrice,
    normalNode,
    otherNode,
    cancelBtn,
    otherTips,
    timeTipNode,
    item_time: clock,
    fillThingInfo,
  });
  const back = node('back', { y: -2, size: [WIDTH + 6, HEIGHT + 10] }, [sliced('ui/cell')]);
  return node('description', { size: [WIDTH, HEIGHT] }, [made, back, normalNode, otherNode]);
});
