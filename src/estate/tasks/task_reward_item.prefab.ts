import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { TaskDetailRewardItem } from './TaskDetailRewardItem.ts';

export default prefab(() => {
  const spRewardImage = make(SizeLimitedScaler, { limitedWidth: 84, limitedHeight: 84 });
  const lbRewardDesc = label('', { fontSize: 28, color: colors.brown, overflow: 'shrink' });
  return node('task_reward', { size: [172, 130] }, [
    make(TaskDetailRewardItem, { spRewardImage, lbRewardDesc }),
    sliced('ui/cell'),
    node('icon', { y: 20 }, [make(Sprite), spRewardImage]),
    node('description', { y: -38, size: [154, 36] }, lbRewardDesc),
  ]);
});
