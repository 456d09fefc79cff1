import { Camera } from '../engine/Camera.ts';
import { prefab } from '../engine/prefab.ts';
import estateScene from '../estate/view/estate_view.prefab.ts';
import { layer } from '../ui/widgets/layer.ts';
import { TachieCtrl } from './tachie/TachieCtrl.ts';
import tachie from './tachie/tachie.prefab.ts';
import { addStories } from './theatre.ts';

/** An estate alone, to watch stories on it. */
export default prefab(() => {
  const estate = estateScene.build();
  estate.findComponent(Camera)!.priority = -1; // the page draws all else by a camera of its own
  const stage = tachie.build();
  addStories(estate, stage.getComponent(TachieCtrl)!);
  return layer('theatre', [estate, stage]);
});
