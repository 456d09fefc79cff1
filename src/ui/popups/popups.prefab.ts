import { pop, vanish } from '../../engine/motion/clips.ts';
import { make, prefab } from '../../engine/prefab.ts';
import { ScreenButton } from '../buttons/ScreenButton.ts';
import { layer } from '../widgets/layer.ts';
import { sliced } from '../widgets/panel.ts';
import { PopupManager } from './PopupManager.ts';
import { popupConfigs } from './popupConfigs.ts';

const modalMask = prefab(() => layer('mask', [sliced('ui/white'), make(ScreenButton)]));

/** The layer of the game scene in which all popups open. */
export default prefab(() =>
  layer('popups', [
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
