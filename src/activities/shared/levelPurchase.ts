import type { ComponentClass } from '../../engine/Component.ts';
import { Mask } from '../../engine/Mask.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { numberSlider } from '../../ui/widgets/bars.ts';
import { captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import propertyPart from '../../wallet/labels/property_part.prefab.ts';
import type { LevelPurchasePop } from './LevelPurchasePop.ts';
import { RewardLines } from './RewardLines.ts';
import prLine from './reward_line.prefab.ts';

const size = [740, 1060] as const;
const VIEW = [660, 330] as const;
const look = { fontSize: 32, color: colors.brown, overflow: 'shrink' } as const;
const number = { fontSize: 40, color: colors.violet };

/** The popup in which one picks how many levels of a pass to buy. */
export function levelPurchase(name: string, type: ComponentClass<LevelPurchasePop>): Node {
  const closeBtn = closeButton();
  const [price, buyLevel, targetLevel, descLevel] = [
    label('', captionLook('green', 44)),
    ...[number, number, number].map((own) => label('', own)),
  ] as const;
  const buy = priceButton('buy', { y: -440, color: 'green', size: [320, 112] }, [picture('property/5-1'), price!]);
  const slider = numberSlider('slider', { y: -312, size: [620, 84] });
  const content = make(RewardLines, { prLine });
  const list = node('list', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 12, grows: true, padding: { left: 0, right: 0, top: 12, bottom: 12 } }),
    content,
  ]);
  const scroll = make(ScrollView, { content: list });
  const row = (name: string, y: number, ...parts: ReturnType<typeof node>[]) =>
    node(name, { y }, [make(Layout, { kind: 'row', gap: 12, grows: true }), ...parts]);
  const descNode = row(
    'description',
    396,
    node('reach', {}, text(i18nKeys.MAKEUP_PASSPORT_LEVELUP_TIP1, { ...look, overflow: 'none' })),
    node('level', {}, descLevel!),
    node('get', {}, text(i18nKeys.MAKEUP_PASSPORT_LEVELUP_TIP2, { ...look, overflow: 'none' })),
  );
  return node(name, { size }, [
    make(type, {
      closeBtn,
      buy,
      slider,
      content,
      descNode,
      price: price!,
      buyLevel: buyLevel!,
      targetLevel: targetLevel!,
      descLevel: descLevel!,
    }),
    panel({ size, title: text(i18nKeys.MAKEUP_PASSPORT_FAST_LEVELUP, titleLook), closeBtn }, [
      descNode,
      inset('rewards', { y: 180, size: [VIEW[0] + 16, VIEW[1] + 12] }, [
        node('view', { size: VIEW }, [scroll, make(Mask), list]),
      ]),
      node('levels', { y: -90 }, [
        node('count_name', { x: -90, y: 0, size: [400, 44] }, text(i18nKeys.MAKEUP_PASSPORT_LEVELUP_TIP3, look)),
        node('count', { x: 200 }, buyLevel!),
        node('target_name', { x: -90, y: -64, size: [400, 44] }, text(i18nKeys.MAKEUP_PASSPORT_LEVELUP_TIP4, look)),
        node('target', { x: 200, y: -64 }, targetLevel!),
      ]),
      slider.node,
      buy.node,
    ]),
    propertyPart.build(),
  ]);
}
