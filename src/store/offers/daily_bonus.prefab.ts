import type { FrameName } from '../../engine/frames.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { DailyBonus } from './DailyBonus.ts';
import itemPf from './daily_item.prefab.ts';
import { buyButton, showcase } from './parts.ts';

const size = [770, 980] as const;
const COLUMN = [228, 780] as const;

/** One pack: its worth, its name, what it holds, and its price. */
function column(frame: FrameName, color: number, x: number) {
  const look = { color: colors.white, overflow: 'shrink' } as const;
  const small = { ...look, fontSize: 28, outline: 0xa01f36, overflow: 'none' } as const;
  const multi = label('', { ...small, fontSize: 38 });
  const name = label('', { ...look, fontSize: 30, lineHeight: 33, outline: colors.violet, wrap: 196 });
  const items = node('items', { y: 112, size: [200, 0], anchor: [0.5, 1] }, [make(Layout, { gap: 6, grows: true })]);
  const { buy, price } = buyButton({ y: -326, size: [200, 92] });
  const bonus = node('worth', { y: 378 }, [
    node('ribbon', { size: [222, 66] }, [sliced('store/ticket')]),
    node('parts', { y: 2, size: [0, 50] }, [
      make(Layout, { kind: 'row', gap: 2, grows: true }),
      node('worth', {}, label(textOf(['价值', '']), small)),
      node('multi', {}, multi),
      node('unit', {}, label(textOf(['%', '% value']), small)),
    ]),
  ]);
  const hook = node('bought', { y: -326, size: [92, 92] }, [picture('ui/check')]);
  const made = node('pack', { x, y: 16, size: COLUMN }, [
    sliced('ui/cell'),
    showcase('goods', { y: 250, size: [208, 250], color }, [
      node('picture', { y: 20, size: [122, 122] }, [picture(frame)]),
      node('name', { y: -80, size: [196, 70] }, name),
    ]),
    items,
    buy.node,
    hook,
    bonus,
  ]);
  return { made, multi, name, items, buy, hook, bonus, price };
}

/** The three packs of the day. */
export default prefab(() => {
  const closeBtn = closeButton();
  const all = [
    column('offer/morning', 0xffb45e, -240),
    column('offer/teatime', 0xff8d84, 0),
    column('offer/moonlight', 0x7f7fe0, 240),
  ];
  const cd = label('', { fontSize: 30, color: colors.soft, overflow: 'shrink' });
  return node('daily_bonus', { size }, [
    make(DailyBonus, {
      closeBtn,
      itemPf,
      cd,
      columns: all.map(({ made }) => made),
      names: all.map(({ name }) => name),
      multi: all.map(({ multi }) => multi),
      items: all.map(({ items }) => items),
      buy: all.map(({ buy }) => buy),
      hook: all.map(({ hook }) => hook),
      bonus: all.map(({ bonus }) => bonus),
      priceLabels: all.map(({ price }) => price),
    }),
    panel({ size, title: label(textOf(['今日篮子', "Today's Baskets"]), titleLook), closeBtn }, [
      ...all.map(({ made }) => made),
      node('time', { y: -426, size: [600, 42] }, cd),
    ]),
  ]);
});
