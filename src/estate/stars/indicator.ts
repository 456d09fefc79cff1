import { make, node } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { progressBar } from '../../ui/widgets/bars.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { BoxReward } from '../../wallet/box/BoxReward.ts';
import boxReward from '../../wallet/box/box_reward.prefab.ts';
import { StarProgressIndicator } from './StarProgressIndicator.ts';

/** The bar towards the next chest, which stands at its end. */
export function indicator() {
  const pbProgress = progressBar('progress', { size: [400, 54] });
  const lbProgress = label('', { fontSize: 32, outline: colors.brown });
  const btnStar = make(ButtonFixed);
  const chest = boxReward.build();
  chest.x = 220;
  chest.y = 14;
  const made = make(StarProgressIndicator, {
    pbProgress,
    lbProgress,
    btnStar,
    boxReward: chest.getComponent(BoxReward)!,
  });
  node('star_progress', { y: 232, x: -10 }, [
    made,
    pbProgress.node,
    node('number', { y: 1 }, lbProgress),
    node('star', { x: -214, size: [104, 104] }, [btnStar, picture('property/2-1')]),
    chest,
  ]);
  return made;
}
