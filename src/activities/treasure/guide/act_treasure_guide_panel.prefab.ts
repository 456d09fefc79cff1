import '../../../engine/frames/activities.gen.ts';
import '../../../engine/frames/people.gen.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { BlockInput } from '../../../engine/ui/BlockInput.ts';
import { Roles } from '../../../estate/stage/Roles.ts';
import { finger } from '../../../story/guides/finger.ts';
import { darkWindow } from '../../../story/guides/window.ts';
import { portrait, portraitOf } from '../../../story/tachie/portraits.ts';
import { ButtonFixed } from '../../../ui/buttons/ButtonFixed.ts';
import { layer } from '../../../ui/widgets/layer.ts';
import { picture } from '../../../ui/widgets/panel.ts';
import { speakers } from '../../shared/speakers.ts';
import { ActTreasureGuidePanel } from './ActTreasureGuidePanel.ts';

const panda = prefab(() =>
  portrait('panda', [
    node('idle', { size: [360, 450], anchor: [0.5, 0], active: false }, [picture('treasure/panda_portrait')]),
  ]),
);

export default prefab(() => {
  const maskRect = darkWindow();
  const maskTouch = layer('rest', [make(BlockInput)]);
  const btn = make(ButtonFixed, { pressedScale: 1 });
  const pointer = Object.assign(finger(), { animation: 'dianji' });
  return speakers(
    'act_treasure_guide_panel',
    [
      { portrait: panda, face: 'idle' },
      { portrait: portraitOf(Roles.Girl), face: 'think' },
    ],
    (parts, panda, girl) =>
      make(ActTreasureGuidePanel, { ...parts, maskRect, maskTouch, btn, finger: pointer.node, panda, girl }),
    [maskRect.node, maskTouch, node('way', {}, [btn]), pointer.node],
  );
});
