import { Animation } from '../../engine/motion/Animation.ts';
import { clip } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { colors } from '../widgets/colors.ts';
import { sliced } from '../widgets/panel.ts';
import { label } from '../widgets/text.ts';
import { LightTips } from './LightTips.ts';

/** Springs up, can be read for more than a second, and fades while it rises. */
const flash = clip('anim_light_tip_001_in', 2, {
  scale: [
    [0, 0.6],
    [0.07, 1.06, 'quadOut'],
    [0.11, 1],
  ],
  opacity: [
    [0, 0],
    [0.06, 1],
    [0.85, 1],
    [1, 0],
  ],
  y: [
    [0.85, 0],
    [1, 60, 'quadIn'],
  ],
});

const look = { color: colors.white, outline: colors.violet, wrap: 580 };

export default prefab(() => {
  const [first, second] = [label('', { ...look, fontSize: 32 }), label('', { ...look, fontSize: 26 })];
  const node_ani = make(Animation, { clips: { [flash.name]: flash } });
  return node('light_tips', {}, [
    make(LightTips, { tipsContent: first, tipsContent2: second, node_ani }),
    node('toast', { size: [660, 0], anchor: [0.5, 1] }, [
      node_ani,
      sliced('ui/toast'),
      make(Layout, { grows: true, gap: 4, padding: { left: 0, right: 0, top: 32, bottom: 40 } }),
      node('first', {}, first),
      node('second', {}, second),
    ]),
  ]);
});
