import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { label } from '../../ui/widgets/text.ts';

/** One content of a daily pack. */
export default prefab(() =>
  node('daily_item', { size: [196, 112] }, [
    node('content', {}, [
      node('thing_icon', { x: -48, size: [92, 92] }, [make(Sprite)]),
      node('property_icon', { x: -48, size: [86, 86] }, [make(Sprite)]),
      node('count', { x: 8, size: [90, 48], anchor: [0, 0.5] }, [
        label('', { fontSize: 40, color: colors.brown, align: 'left', overflow: 'shrink' }),
      ]),
    ]),
  ]),
);
