import '../../engine/frames/store.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { shopCounters } from '../purchases/counterRow.ts';
import { StorePop } from './StorePop.ts';
import { WIDTH } from './sections/parts.ts';
import { storeSections } from './sections/sections.ts';

const WALL = 0xf7e2bb;
const BEAM = 0xc67c3d;
const STRIPE = 0xfbedd0;
/** the height of the beam with what the player owns */
const BEAM_HEIGHT = 92;
const FLAP = [108, 116] as const;
/** as many as the widest screen needs */
const FLAPS = 24;
/** how far the list reaches up behind the awning */
const BEHIND = 70;

const many = (build: () => Node) => Array.from({ length: FLAPS }, build);

export default prefab(() => {
  const counters = shopCounters({ x: -40, y: -48 });
  const closeBtn = closeButton();
  Object.assign(closeBtn.node, { name: 'closebg', x: 352, y: -48 });
  const content = node('sections', { size: [WIDTH, 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 10, grows: true, padding: { left: 0, right: 0, top: BEHIND + 14, bottom: 40 } }),
    ...storeSections(),
  ]);
  const scroll = make(ScrollView, { content });
  const flyStop = node('bag', { size: [60, 60] }, [make(Widget, { bottom: -30, centerX: 0 })]);
  const awning = node('awning', { y: 6 - BEAM_HEIGHT, size: [FLAP[0] * FLAPS, 0], anchor: [0.5, 1] }, [
    make(Layout, { kind: 'row' }),
    ...many(() => node('flap', { size: FLAP, anchor: [0.5, 1] }, [picture('store/awning')])),
  ]);
  return node('storepop', {}, [
    make(StorePop, { closeBtn, counters, scroll, flyStop, awning }),
    whole(),
    layer('wrapper', [
      make(BlockInput),
      layer('wall', [make(Sprite, { frame: 'ui/white', kind: 'sliced', color: WALL })]),
      node('stripes', { size: [FLAP[0] * FLAPS, 0] }, [
        make(Widget, { top: 0, bottom: 0, centerX: 0 }),
        make(Layout, { kind: 'row', gap: FLAP[0] / 2, padding: { left: FLAP[0] / 2, right: 0, top: 0, bottom: 0 } }),
        ...many(() =>
          node('stripe', { size: [FLAP[0] / 2, 0] }, [
            make(Widget, { top: 0, bottom: 0 }),
            make(Sprite, { frame: 'ui/white', kind: 'sliced', color: STRIPE }),
          ]),
        ),
      ]),
      node('list', {}, [
        make(Widget, { left: 0, right: 0, top: BEAM_HEIGHT + FLAP[1] - BEHIND, bottom: 0, clear: true }),
        scroll,
        layer('view', [make(Mask), content]),
      ]),
      node('top', { anchor: [0.5, 1] }, [
        make(Widget, { top: 0, centerX: 0, clear: true }),
        awning,
        node('beam', { y: 200, size: [FLAP[0] * FLAPS, BEAM_HEIGHT + 200], anchor: [0.5, 1] }, [
          make(Sprite, { frame: 'ui/white', kind: 'sliced', color: BEAM }),
        ]),
        counters.node,
        closeBtn.node,
      ]),
      flyStop,
    ]),
  ]);
});
