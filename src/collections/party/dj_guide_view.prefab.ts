import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/party.gen.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { finger } from '../../story/guides/finger.ts';
import { darkWindow } from '../../story/guides/window.ts';
import { TachieCtrl } from '../../story/tachie/TachieCtrl.ts';
import tachie from '../../story/tachie/tachie.prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { label } from '../../ui/widgets/text.ts';
import { DjGuideView } from './DjGuideView.ts';
import { letter, letterParts } from './letter.ts';

/** It takes every touch while it leads the player around. */
export default prefab(() => {
  const nick = label('', { fontSize: 38, color: colors.white, outline: colors.violet, overflow: 'shrink' });
  const name = node('name', { y: -72, size: [350, 52] }, nick);
  const spineLetter = make(Skeleton, { data: letter });
  const spineFinger = finger();
  const visibleWindow = darkWindow('highlight').node;
  const stage = tachie.build();
  const tap = make(ButtonFixed, { pressedScale: 1 });
  visibleWindow.add(node('tap', {}, [whole(), tap]));
  const guide = make(DjGuideView, {
    spineFinger,
    spineLetter,
    lbNick: nick,
    visibleWindow,
    tachieCtrl: stage.getComponent(TachieCtrl)!,
  });
  tap.node.on('click', guide.onGuideClicked, guide);
  return node('dj_guide_view', {}, [
    guide,
    whole(),
    make(BlockInput),
    node('letter', { y: 190 }, [spineLetter, ...letterParts(name)]),
    visibleWindow,
    stage,
    spineFinger.node,
  ]);
});
