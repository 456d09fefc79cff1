import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { OpenCardBoxItem } from './OpenCardBoxItem.ts';

export default prefab(() => {
  const icon = make(Sprite);
  return node('card_box_icon', { size: [92, 100] }, [
    make(OpenCardBoxItem, { icon }),
    node('icon', { size: [92, 100] }, [icon]),
  ]);
});
