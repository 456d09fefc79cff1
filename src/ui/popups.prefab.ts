import { pop, vanish } from '../engine/motion/clips.ts';
import { make, node, prefab } from '../engine/prefab.ts';
import { Button } from '../engine/ui/Button.ts';
import { Widget } from '../engine/ui/Widget.ts';
import { PopupManager } from './PopupManager.ts';
import { popupConfigs } from './popupConfigs.ts';
import { sliced } from './widgets/panel.ts';

const whole = () => make(Widget, { left: 0, right: 0, top: 0, bottom: 0 });

const modalMask = prefab(() => node('mask', {}, [whole(), sliced('ui/white'), make(Button, { pressedScale: 1 })]));

/** The layer of the game scene in which all popups open. */
export default prefab(() =>
  node('popups', {}, [
    whole(),
    make(PopupManager, {
      modalMask,
      clips: [
        { name: 'in', clip: pop(0.3) },
        { name: 'out', clip: vanish(0.2) },
      ],
      configs: popupConfigs(),
    }),
  ]),
);
