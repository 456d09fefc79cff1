import { Animation } from '../../engine/motion/Animation.ts';
import { fadeOut, on, together } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { TouchEmptyEventDispatcher } from '../../ui/buttons/TouchEmptyEventDispatcher.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { label } from '../../ui/widgets/text.ts';
import panelPrefab, { panelSize } from './conversation_panel.prefab.ts';
import { portraitsOfRoles } from './portraits.ts';
import { TachieCtrl } from './TachieCtrl.ts';

/** from the screen's lower edge */
const PANEL = 56;
/** the portraits stand a little behind the panel */
const PORTRAITS = PANEL + panelSize[1] - 20;
const NIGHT = 0x2a1438;

/** The portrait stage: bars, two portraits and what they say. */
export default prefab(() => {
  const bar = (name: string, height: number, anchor: 0 | 1) =>
    node(name, { anchor: [0.5, anchor], size: [2000, height] }, [
      make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0x000000 }),
    ]);
  const [maskBlackUp, maskBlackDown] = [bar('mask_up', 96, 1), bar('mask_down', 96, 0)];
  const box = (name: string, centerX: number, bottom: number, size: readonly [number, number], anchorY = 0) =>
    node(name, { size, anchor: [0.5, anchorY] }, [make(Widget, { centerX, bottom })]);
  const boxTachieLeft = box('left', -200, PORTRAITS, [360, 450]);
  const boxTachieRight = box('right', 200, PORTRAITS, [360, 450]);
  const boxPanel = box('panel', 0, PANEL, panelSize, 0.5);
  const fade = (name: string) => on(name, fadeOut(0.4));
  const out = { ...together(fade('left'), fade('right'), fade('panel')), name: 'anim_Tachie_kuang03_out' };
  const conversationAnim = make(Animation, { clips: { [out.name]: out } });
  const shade = layer('shade', [make(Sprite, { frame: 'ui/white', kind: 'sliced', color: NIGHT, alpha: 120 })]);
  const touchEmpty = layer('touch_empty', [make(TouchEmptyEventDispatcher)]);
  const btnSkip = button('skip', { size: [170, 80], color: 'purple' }, label('Skip', captionLook('purple')), []).node;
  btnSkip.attach(make(Widget, { top: 20, right: 20, clear: true }));
  return node('tachie', {}, [
    whole(),
    make(TachieCtrl, {
      ...{ maskBlackUp, maskBlackDown, shade, boxTachieLeft, boxTachieRight, boxPanel, panelPrefab },
      ...{ touchEmpty, conversationAnim, btnSkip, tachiePrefabs: portraitsOfRoles },
    }),
    shade,
    node('up', {}, [make(Widget, { left: 0, right: 0, top: 0 }), maskBlackUp]),
    node('down', {}, [make(Widget, { left: 0, right: 0, bottom: 0 }), maskBlackDown]),
    layer('talk', [conversationAnim, boxTachieLeft, boxTachieRight, boxPanel]),
    touchEmpty,
    btnSkip,
  ]);
});
