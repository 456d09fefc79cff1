import { Animation } from '../../engine/motion/Animation.ts';
import { pop, vanish } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { ProdFillTips } from './ProdFillTips.ts';

/** For the screen of the memorial board, above its cells. */
export default prefab(() => {
  const number = label('1', { fontSize: 40, color: colors.brown });
  const ani = make(Animation, {
    clips: { anim_taskbubble_001_in: pop(0.3), anim_taskbubble_003_out: vanish(0.33) },
  });
  return node('prod_fill_tips', {}, [
    make(ProdFillTips, { ani, lbNum: number }),
    node('bubble', { anchor: [0.5, 0], size: [77, 80] }, [
      ani,
      picture('ui/hint_bubble'),
      node('number', { y: 48 }, number),
    ]),
  ]);
});
