import type { FrameName } from '../../engine/frames.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { CardCollectionPop } from './CardCollectionPop.ts';
import entranceLinePrefab from './card_group_entrance_line.prefab.ts';

const size = [770, 1290] as const;
const VIEW = [706, 930] as const;

function total(i: number, frame: FrameName) {
  const amount = label('', { fontSize: 28, color: colors.white, overflow: 'shrink' });
  return {
    lb: amount,
    node: node(`total${i}`, { x: (i - 1.5) * 172, y: 524, size: [156, 50] }, [
      sliced('ui/pill'),
      node('icon', { x: -60, size: [48, 48] }, [picture(frame)]),
      node('amount', { x: 20, size: [100, 38] }, amount),
    ]),
  };
}

export default prefab(() => {
  const closeBtn = closeButton();
  const btnInfo = make(ButtonFixed);
  const totals = (['property/2-1', 'property/3-1', 'property/4-1', 'property/5-1'] as const).map((frame, i) =>
    total(i, frame),
  );
  const btnBuyCard = button(
    'buy',
    { x: 140, y: -560, color: 'green', size: [390, 104] },
    label(textOf(['获取卡牌', 'Get Cards']), captionLook('green', 40)),
  );
  const btnRecycleCard = button(
    'recycle',
    { x: -204, y: -560, color: 'sand', size: [266, 92] },
    label(textOf(['回收卡牌', 'Recycle Cards']), captionLook('sand', 30)),
  );
  const entranceParent = node('groups', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 14, grows: true, padding: { left: 0, right: 0, top: 16, bottom: 16 } }),
  ]);
  return node('card_collection_pop', { size }, [
    make(CardCollectionPop, {
      closeBtn,
      btnInfo,
      btnBuyCard,
      btnRecycleCard,
      entranceParent,
      entranceLinePrefab,
      lbStar: totals[0]!.lb,
      lbPower: totals[1]!.lb,
      lbCoin: totals[2]!.lb,
      lbDiamond: totals[3]!.lb,
    }),
    panel({ size, title: text(i18nKeys.NEW_FUN_UNLOCK_CARDS, titleLook), closeBtn }, [
      node('info', { x: -334, y: 588, size: [60, 60] }, [btnInfo, picture('ui/info')]),
      ...totals.map((made) => made.node),
      inset('collection', { y: -10, size: [VIEW[0] + 14, VIEW[1] + 12] }, [
        node('view', { size: VIEW }, [make(ScrollView, { content: entranceParent }), make(Mask), entranceParent]),
      ]),
      btnBuyCard.node,
      btnRecycleCard.node,
    ]),
  ]);
});
