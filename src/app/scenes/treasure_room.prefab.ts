import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { wayBack } from './wayBack.ts';

/** Behind the treasure hunt's popup, which covers it. Should that not come, one can go back. */
export default prefab(() =>
  node('treasure_room', {}, [
    whole(),
    layer('sky', [make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0x86d3f5 })]),
    wayBack(),
  ]),
);
