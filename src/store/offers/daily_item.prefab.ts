import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { label } from '../../ui/widgets/text.ts';

/** One content of a daily pack. */
export default prefab(() =>
  node('daily_item', { size: [196, 84] }, [
    node('content', {}, [
      node('thing_icon', { x: -52, size: [76, 76] }, [make(Sprite)]),
      node('property_icon', { x: -52, size: [70, 70] }, [make(Sprite)]),
      node('count', { x: 2, size: [92, 44], anchor: [0, 0.5] }, [
        label('', { fontSize: 36, color: colors.brown, align: 'left', overflow: 'shrink' }),
      ]),
    ]),
  ]),
);
