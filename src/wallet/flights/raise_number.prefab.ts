import { Animation } from '../../engine/motion/Animation.ts';
import { on, rise } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { label } from '../../ui/widgets/text.ts';

/** A number that was gained. */
export default prefab(() =>
  node('raise_number', {}, [
    make(Animation, { clips: { rise: on('number', rise()) } }),
    node('number', {}, label('', { fontSize: 52, color: colors.white, outline: colors.brown })),
  ]),
);
