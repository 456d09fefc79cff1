import { make, node, prefab } from '../engine/prefab.ts';
import { Sprite } from '../engine/Sprite.ts';
import { picture } from '../ui/widgets/panel.ts';
import { ItemCtrl } from './ItemCtrl.ts';

const shadow = prefab(() => node('crystal_shadow', { size: [64, 26] }, [picture('effect/shadow')]));

/** What a guest pays, on its way to the top bar. */
export default prefab(() => {
  const icon = make(Sprite, { frame: 'property/1-1' });
  return node('crystal', { size: [72, 72] }, [make(ItemCtrl, { icon, shadow }), icon]);
});
