import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { ThingNormal } from './ThingNormal.ts';
import { ThingProduce } from './ThingProduce.ts';

// What the book tells of one thing, over its page.

const PRODUCT = 130;
const titled = () => label('', { fontSize: 38, color: colors.brown, overflow: 'shrink' });

export function thingNormal(): ThingNormal {
  const icon = make(Sprite);
  const [title, desc] = [titled(), label('', { fontSize: 30, color: colors.brown, wrap: 560, overflow: 'shrink' })];
  const made = make(ThingNormal, { icon, title, desc });
  node('thing_normal', {}, [
    made,
    node('icon', { y: 170, size: [220, 220] }, [icon]),
    node('title', { y: 10, size: [580, 54] }, title),
    node('text', { y: -110, size: [560, 160] }, desc),
  ]);
  return made;
}

/** One way of producing: its name, and three figures. */
function section(name: string, title: TextPair) {
  const captions: readonly TextPair[] = [
    ['冷却时间', 'Cool-down'],
    ['可存', 'Holds'],
    ['每轮产出', 'Per round'],
  ];
  const figures = captions.map(() => label('', { fontSize: 32, color: colors.violet, overflow: 'shrink' }));
  const made = inset(name, { size: [620, 166] }, [
    node('title', { y: 54 }, label(textOf(title), { fontSize: 28, color: colors.brown })),
    node('figures', { y: -10 }, [
      make(Layout, { kind: 'row', gap: 10, grows: true }),
      ...captions.map((caption, i) =>
        node(`figure${i}`, { size: [190, 90] }, [
          node('caption', { y: 22 }, label(textOf(caption), { fontSize: 24, color: colors.soft })),
          node('value', { y: -22, size: [190, 44] }, figures[i]),
        ]),
      ),
    ]),
  ]);
  const [cdTip, maxTip, produce] = figures;
  return { node: made, cdTip: cdTip!, maxTip: maxTip!, produce: produce! };
}

const item = prefab(() =>
  node('product', { size: [PRODUCT, PRODUCT] }, [
    sliced('ui/cell'),
    node('icon', {}, [node('picture', { y: 4, size: [96, 96] }, [make(Sprite)])]),
    node('Label', { x: 42, y: -42 }, label('', { fontSize: 30, outline: colors.brown })),
    node('tip', { x: -44, y: 44, size: [42, 42] }, [picture('property/3-1')]),
  ]),
);

export function thingProduce(): ThingProduce {
  const icon = make(Sprite);
  const title = titled();
  const passive = section('passive', ['点击产出', 'When you tap it']);
  const active = section('active', ['自动产出', 'By itself']);
  const content = node('content', { size: [0, PRODUCT] }, [make(Layout, { kind: 'row', gap: 14, grows: true })]);
  const scroll = make(ScrollView, { content, horizontal: true, vertical: false });
  const made = make(ThingProduce, {
    icon,
    title,
    active: active.node,
    passive: passive.node,
    content,
    scroll,
    item,
    active_cdTip: active.cdTip,
    active_maxTip: active.maxTip,
    active_produce: active.produce,
    passive_cdTip: passive.cdTip,
    passive_maxTip: passive.maxTip,
    passive_produce: passive.produce,
  });
  node('thing_produce', {}, [
    made,
    node('icon', { y: 296, size: [150, 150] }, [icon]),
    node('title', { y: 190, size: [580, 54] }, title),
    node('facts', { y: -116, size: [620, 0] }, [
      make(Layout, { gap: 14, grows: true }),
      passive.node,
      active.node,
      node('products', { size: [620, 150] }, [scroll, node('view', { size: [600, 160] }, [make(Mask), content])]),
    ]),
  ]);
  return made;
}
