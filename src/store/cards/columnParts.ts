import '../../engine/frames/store.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { VipColumn } from './VipColumn.ts';
import { VIP_TYPE } from './VipInfo.ts';
import { VipTag } from './VipTag.ts';

interface Look {
  name: TextKey;
  frame: FrameName;
  ground: number;
  outline: number;
}
const LOOKS: Record<VIP_TYPE, Look> = {
  [VIP_TYPE.DAYS_7]: {
    name: i18nKeys.STORE_WEEK_VIP_CARD,
    frame: 'reward/msz_zhouka_meiri',
    ground: 0x8fcdf8,
    outline: 0x1d5fa8,
  },
  [VIP_TYPE.DAYS_30]: {
    name: i18nKeys.STORE_MONTH_VIP_CARD,
    frame: 'reward/msz_yueka_meiri',
    ground: 0xc4a0f4,
    outline: colors.violet,
  },
};

/** An award: when it comes, and below that its picture, amount and name; a narrow one has a line for each. */
function award(kind: string, width: number, when: TextKey) {
  const isNarrow = width < 300;
  const icon = make(Sprite);
  const amount = label('', { fontSize: 42, color: colors.brown });
  const currency = label('', { fontSize: 28, color: colors.soft });
  const name = node('currency', { y: isNarrow ? -48 : 0 }, currency);
  const made = node(kind, { size: [width, isNarrow ? 156 : 112] }, [
    sliced('ui/panel_inner'),
    node('when', { y: isNarrow ? 50 : 32, size: [width - 18, 34] }, [
      text(when, { fontSize: 26, color: colors.soft, overflow: 'shrink' }),
    ]),
    node('line', { y: isNarrow ? 2 : -18 }, [
      make(Layout, { kind: 'row', gap: 8, grows: true }),
      node('icon', { size: [60, 60] }, [icon]),
      node('amount', {}, amount),
      ...(isNarrow ? [] : [name]),
    ]),
    ...(isNarrow ? [name] : []),
  ]);
  return { made, icon, amount, currency };
}

/** What a card on sale shows, for a layout to place. */
function parts(vType: VIP_TYPE, awardWidth: number, buyWidth: number, changes: Partial<VipColumn>) {
  const { name, frame, ground, outline } = LOOKS[vType];
  const once = award('once', awardWidth, i18nKeys.STORE_GET_IMMEDIATELY2);
  const daily = award('daily', awardWidth, changes.showsTerm ? i18nKeys.STORE_GET_EXTRA : i18nKeys.STORE_GET_EXTRA2);
  const extra = label('', { fontSize: 26, outline, overflow: 'shrink' });
  const cd = label('', { fontSize: 26, outline, overflow: 'shrink' });
  const price = label('', captionLook('green', 42));
  const buyMore = node('buy_more', { x: buyWidth / 2 - 34, y: 36, size: [116, 48] }, [
    sliced('store/ticket'),
    node('text', { y: 3, size: [88, 34] }, [
      text(i18nKeys.STORE_RENEW_CARD, { fontSize: 26, outline: 0xa8520b, overflow: 'shrink' }),
    ]),
  ]);
  const btnBuy = priceButton('buy', { size: [buyWidth, 100], color: 'green' }, [price], [buyMore]);
  const logic = make(VipColumn, {
    vType,
    extra,
    cd,
    price,
    btnBuy,
    buyMore,
    buyAwardIcon: once.icon,
    buyAwardNum: once.amount,
    buyAwardName: once.currency,
    dailyAwardIcon: daily.icon,
    dailyAwardNum: daily.amount,
    dailyAwardName: daily.currency,
    ...changes,
  });
  return {
    logic,
    back: make(Sprite, { frame: 'offer/stage', kind: 'sliced', color: ground }),
    picture: node('picture', { size: [150, 150] }, [
      picture(frame),
      node('active', { x: 58, y: -44, size: [56, 56] }, [make(VipTag, { vType }), picture('ui/check')]),
    ]),
    name: node('name', { size: [300, 48] }, text(name, { fontSize: 36, outline, overflow: 'shrink' })),
    once: once.made,
    daily: daily.made,
    extra: node('extra', { size: [310, 36] }, extra),
    state: node('state', { size: [300, 36] }, cd),
    buy: btnBuy.node,
  };
}
const at = (part: Node, x: number, y: number, width = part.width) => Object.assign(part, { x, y, width });

export const COLUMN = [342, 724] as const;
/** A card upright, as it stands beside the other one. */
export function vipColumn(
  vType: VIP_TYPE,
  props: NodeProps = {},
  changes: Partial<VipColumn> = {},
  width: number = COLUMN[0],
): Node {
  const { logic, back, ...made } = parts(vType, width - 28, width - 52, changes);
  return node('card', { size: [width, COLUMN[1]], ...props }, [
    logic,
    back,
    Object.assign(at(made.picture, 0, 246), { scale: 1.4 }),
    at(made.name, 0, 122),
    at(made.once, 0, 36),
    at(made.daily, 0, -84),
    at(made.extra, 0, -168, width - 36),
    at(made.state, 0, -212),
    at(made.buy, 0, -294),
  ]);
}

export const ROW = [700, 384] as const;
/** A card lying, as a page of its own. */
export function vipRow(vType: VIP_TYPE, props: NodeProps = {}, changes: Partial<VipColumn> = {}): Node {
  const { logic, back, ...made } = parts(vType, 230, 320, changes);
  return node('card', { size: ROW, ...props }, [
    logic,
    back,
    at(made.picture, -238, 84),
    at(made.name, -238, -20, 206),
    at(made.state, -238, -64, 206),
    at(made.once, -12, 90),
    at(made.daily, 226, 90),
    at(made.extra, 107, -18, 460),
    at(made.buy, 107, -112),
  ]);
}
