import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { wayBack } from './wayBack.ts';

/** What lies behind a main view that is a popup, which covers it. Should that not come, one can go back. */
export const room = (name: string, color: number) =>
  prefab(() =>
    node(name, {}, [whole(), layer('back', [make(Sprite, { frame: 'ui/white', kind: 'sliced', color })]), wayBack()]),
  );
