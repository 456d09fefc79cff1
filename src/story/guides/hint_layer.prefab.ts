import { node, prefab } from '../../engine/prefab.ts';
import { layer } from '../../ui/widgets/layer.ts';
import { finger } from './finger.ts';

/** The finger of the hints, over the main views and below all popups. */
export default prefab(() => layer('hints', [node('mask_btn', { active: false }, [finger().node])]));
