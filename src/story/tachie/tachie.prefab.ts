import { Animation } from '../../engine/motion/Animation.ts';
import { fadeOut, on, together } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { TouchEmptyEventDispatcher } from '../../ui/buttons/TouchEmptyEventDispatcher.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import panelPrefab, { panelSize } from './conversation_panel.prefab.ts';
import { portraitsOfRoles } from './portraits.ts';
import { TachieCtrl } from './TachieCtrl.ts';

/** from the screen's lower edge */
const PANEL = 56;
/** the portraits stand a little behind the panel */
const PORTRAITS = PANEL + panelSize[1] - 20;
const DUSK = 0x1b1a4a;

/** The portrait stage: bars, two portraits and what they say. */
export default prefab(() => {
  const bar = (name: string, height: number, anchor: 0 | 1) =>
    node(name, { anchor: [0.5, anchor], size: [2000, height] }, [
      make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0x000000 }),
    ]);
  const [maskBlackUp, maskBlackDown] = [bar('mask_up', 96, 1), bar('mask_down', 96, 0)];
  const box = (name: string, centerX: number, bottom: number, size: readonly [number, number], anchorY = 0) =>
    node(name, { size, anchor: [0.5, anchorY] }, [make(Widget, { centerX, bottom })]);
  const boxTachieLeft = box('left', -182, PORTRAITS, [360, 450]);
  const boxTachieRight = box('right', 182, PORTRAITS, [360, 450]);
  const boxPanel = box('panel', 0, PANEL, panelSize, 0.5);
  const fade = (name: string) => on(name, fadeOut(0.4));
  const out = { ...together(fade('left'), fade('right'), fade('panel')), name: 'anim_Tachie_kuang03_out' };
  const conversationAnim = make(Animation, { clips: { [out.name]: out } });
  const shade = layer('shade', [make(Sprite, { frame: 'ui/white', kind: 'sliced', color: DUSK, alpha: 110 })]);
  const touchEmpty = layer('touch_empty', [make(TouchEmptyEventDispatcher)]);
  const further = (x: number) => {
    const arrow = node('further', { x, y: 1, size: [20, 28] }, [picture('ui/arrow')]);
    arrow.scaleX = -1;
    return arrow;
  };
  const btnSkip = node('skip', { size: [172, 68] }, [
    make(ButtonFixed),
    make(Widget, { top: 14, right: 20, clear: true }),
    sliced('ui/pill'),
    node('caption', { x: -20, y: 1 }, label(textOf(['跳过', 'Skip']), { fontSize: 32 })),
    further(38),
    further(54),
  ]);
  return node('tachie', {}, [
    whole(),
    make(TachieCtrl, {
      maskBlackUp,
      maskBlackDown,
      shade,
      boxTachieLeft,
      boxTachieRight,
      boxPanel,
      panelPrefab,
      touchEmpty,
      conversationAnim,
      btnSkip,
      tachiePrefabs: portraitsOfRoles,
    }),
    shade,
    node('up', {}, [make(Widget, { left: 0, right: 0, top: 0 }), maskBlackUp]),
    node('down', {}, [make(Widget, { left: 0, right: 0, bottom: 0 }), maskBlackDown]),
    layer('talk', [conversationAnim, boxTachieLeft, boxTachieRight, boxPanel]),
    touchEmpty,
    btnSkip,
  ]);
});
