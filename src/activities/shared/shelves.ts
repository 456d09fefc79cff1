import '../../engine/frames/store.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, type Prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { shopCounters } from '../../store/purchases/counterRow.ts';
import type { ShopCounters } from '../../store/purchases/ShopCounters.ts';
import packPrefab from '../../store/shelves/kit/shop_pack.prefab.ts';
import shelfPrefab from '../../store/shelves/kit/shop_shelf.prefab.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { wheel } from '../../ui/widgets/wheel.ts';
import type { ShelvesPop } from './ShelvesPop.ts';

const size = [786, 1320] as const;
const VIEW = [724, 1120] as const;
const FLAP = [108, 116] as const;
const FLAPS = 7;

type Parts = Pick<
  ShelvesPop,
  'closeBtn' | 'counters' | 'flyStop' | 'svContent' | 'boxContent' | 'boxJuhua' | 'shelfPrefab'
>;
interface Shop {
  title: readonly [chinese: string, english: string];
  counters?: ShopCounters;
  /** where all that is no currency flies to */
  flyStop?: Node;
}

/** The shop of an activity, under an awning; `made` gets the parts for the popup's component, and the form of a gift pack. */
export function shelvesPop(
  name: string,
  { title, counters = shopCounters({ y: 560 }), flyStop = node('bag', { y: -620, size: [60, 60] }) }: Shop,
  made: (parts: Parts, pack: Prefab) => ShelvesPop,
): Node {
  const closeBtn = closeButton();
  const boxContent = node('shelves', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 12, grows: true, padding: { left: 0, right: 0, top: 112, bottom: 24 } }),
  ]);
  const svContent = make(ScrollView, { content: boxContent });
  const boxJuhua = wheel({ y: -60 });
  return node(name, { size }, [
    made({ closeBtn, counters, flyStop, svContent, boxContent, boxJuhua, shelfPrefab }, packPrefab),
    panel({ size, title: label(textOf(title), titleLook), closeBtn }, [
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
}
