import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { LabelHelperNumAnim } from '../../ui/progress/LabelHelperNumAnim.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { SingleProperty } from './SingleProperty.ts';

/** A currency on a pill; whoever shows it sets which. */
export default prefab(() => {
  const icon = make(Sprite);
  const count = make(LabelHelperNumAnim);
  const look = { fontSize: 30, color: colors.white, overflow: 'shrink' } as const;
  return node('single_property', { size: [180, 52] }, [
    make(SingleProperty, { icon, count }),
    sliced('ui/pill'),
    node('icon', { x: -62, size: [52, 52] }, [icon]),
    node('number', { x: 22, size: [110, 40] }, [label('0', look), count]),
  ]);
});
