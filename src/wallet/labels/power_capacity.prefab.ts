import { Animation } from '../../engine/motion/Animation.ts';
import { clip } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { progressBar } from '../../ui/widgets/bars.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { PropertyPowerUI } from './PropertyPowerUI.ts';

const unfold = clip('in', 0.25, {
  scaleX: [
    [0, 0.1],
    [1, 1, 'backOut'],
  ],
  opacity: [
    [0, 0],
    [0.4, 1],
  ],
});
const fold = clip('out', 0.2, {
  scaleX: [
    [0, 1],
    [1, 0.1, 'quadIn'],
  ],
  opacity: [
    [0.5, 1],
    [1, 0],
  ],
});

/** no wider than the gold counter, since the diamonds are drawn over it */
const WIDTH = 166;
const MIDDLE = WIDTH / 2;

/** Stands on the power counter; its panel unfolds to the right. */
export default prefab(() => {
  const btnCapcity = make(ButtonFixed);
  const infoNode = node('info', { x: 70, y: 24 }, [
    node('button', { size: [78, 78] }, [btnCapcity, node('sign', { size: [36, 36] }, [picture('ui/info')])]),
  ]);
  const anim = make(Animation, { clips: { anim_tilizuidazhi_in01: unfold, anim_tilizuidazhi_out02: fold } });
  const pg = progressBar('bar', { x: MIDDLE, y: -15, size: [146, 34] });
  const lbPg = label('', { fontSize: 26, outline: colors.brown, overflow: 'shrink' });
  const capcity = node('capacity', { x: 73, y: -12, size: [WIDTH, 92], anchor: [0, 0.5], active: false }, [
    anim,
    sliced('ui/pill'),
    node(
      'title',
      { x: MIDDLE, y: 20, size: [156, 34] },
      text(i18nKeys.COMMON_POWER_LIMIT, { fontSize: 24, overflow: 'shrink' }),
    ),
    pg.node,
    node('number', { x: MIDDLE, y: -14, size: [130, 32] }, lbPg),
  ]);
  return node('power_capacity', {}, [
    make(PropertyPowerUI, { anim, infoNode, capcity, btnCapcity, pg, lbPg }),
    infoNode,
    capcity,
  ]);
});
