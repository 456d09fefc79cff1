import { Camera } from '../../engine/Camera.ts';
import { Layer } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Canvas } from '../../engine/ui/Widget.ts';
import { EstateCameraCtrl } from '../camera/EstateCameraCtrl.ts';
import decorateBubblePrefab from '../skins/decorate_bubble.prefab.ts';
import { EstateLoader } from '../stage/EstateLoader.ts';
import { EstateViewCtrl } from './EstateViewCtrl.ts';
import taskBubblePrefab from './task_bubble.prefab.ts';
import timeProgressBarPrefab from './time_progress_bar.prefab.ts';
import upgradeButtonPrefab from './upgrade_button.prefab.ts';

/** The estate's scene without a stage, which its loader puts below the markers. */
export default prefab(() => {
  const camera = make(Camera, { layers: Layer.Estate });
  const estateLoader = make(EstateLoader);
  const markers = node('estate_loader', {}, [estateLoader]);
  const cameraCtrl = make(EstateCameraCtrl, { camera, overlay: markers });
  const root = node('estate_view', {}, [
    make(Canvas),
    make(EstateViewCtrl, {
      cameraCtrl,
      estateLoader,
      taskBubblePrefab,
      upgradeButtonPrefab,
      timeProgressBarPrefab,
      decorateBubblePrefab,
    }),
    markers,
    node('estate_camera', {}, [make(Canvas), camera, cameraCtrl]),
  ]);
  root.setLayerRecursive(Layer.Estate);
  return root;
});
