import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { breathing } from '../../store/offers/parts.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label } from '../../ui/widgets/text.ts';
import { activityPanel } from '../shared/looks.ts';
import { GrowthFundPop } from './GrowthFundPop.ts';
import item from './growth_fund_row.prefab.ts';

const size = [750, 1330] as const;
const VIEW = [660, 640] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const caption = label('', captionLook('green', 44));
  const buyBtn = priceButton('buy', { y: -580, color: 'green', size: buttonSize.large }, [caption], [breathing()]);
  const content = node('content', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 0, grows: true, padding: { left: 0, right: 0, top: 8, bottom: 8 } }),
  ]);
  const scroll = make(ScrollView, { content });
  const words = ['一次开启，随着星星增长不断领奖！', 'Open it once, and every few stars bring a reward!'] as const;
  return node('growth_fund_pop', { size }, [
    make(GrowthFundPop, { closeBtn, buyBtn, priceL: caption, item, scroll }),
    activityPanel({ look: 'fund', size, title: ['成长基金', 'Growth Fund'], closeBtn }, [
      node('words', { y: 206, size: [640, 50] }, [
        label(textOf(words), { fontSize: 30, color: colors.brown, overflow: 'shrink' }),
      ]),
      inset('levels', { y: -166, size: [VIEW[0] + 16, VIEW[1] + 12] }, [
        node('view', { size: VIEW }, [scroll, make(Mask), content]),
      ]),
      buyBtn.node,
    ]),
  ]);
});
