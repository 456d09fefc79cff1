import '../../engine/frames/store.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { spin } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { shopCounters } from '../../store/purchases/counterRow.ts';
import actBoardGiftPackPrefab from '../../store/shelves/kit/shop_pack.prefab.ts';
import shelfPrefab from '../../store/shelves/kit/shop_shelf.prefab.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { ActBoardShopPop } from './ActBoardShopPop.ts';

const size = [786, 1320] as const;
const VIEW = [724, 1120] as const;
const FLAP = [108, 116] as const;
const FLAPS = 7;

/** The shop of an activity's board, under an awning. */
export default prefab(() => {
  const closeBtn = closeButton();
  const counters = shopCounters({ y: 560 });
  const boxContent = node('shelves', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 12, grows: true, padding: { left: 0, right: 0, top: 112, bottom: 24 } }),
  ]);
  const svContent = make(ScrollView, { content: boxContent });
  const boxJuhua = node('loading', { y: -60, size: [90, 90] }, [
    picture('icon/sync'),
    make(Animation, { clips: { spin: spin(1.4) }, playOnLoad: true }),
  ]);
  const flyStop = node('bag', { y: -620, size: [60, 60] });
  return node('act_board_shop_pop', { size }, [
    make(ActBoardShopPop, {
      ...{ closeBtn, counters, flyStop, svContent, boxContent, boxJuhua, shelfPrefab, actBoardGiftPackPrefab },
    }),
    panel({ size, title: label(textOf(['活动商店', 'Event Shop']), titleLook), closeBtn }, [
      counters.node,
      inset('back', { y: -50, size: [VIEW[0] + 12, VIEW[1] + 12] }),
      node('list', { y: -50, size: VIEW }, [svContent, node('view', { size: VIEW }, [make(Mask), boxContent])]),
      node('awning', { y: 516, size: [FLAP[0] * FLAPS, 0], anchor: [0.5, 1] }, [
        make(Layout, { kind: 'row' }),
        ...Array.from({ length: FLAPS }, () =>
          node('flap', { size: FLAP, anchor: [0.5, 1] }, [picture('store/awning')]),
        ),
      ]),
      boxJuhua,
      flyStop,
    ]),
  ]);
});
