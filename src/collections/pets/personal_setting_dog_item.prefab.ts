/*
 * Builds one cell of the grid of pet skins: a reward item with a selection frame, a check mark and
 * a padlock. PersonalSettingDogItem gets these nodes and the button, and sits with the button on
 * the root node.
 */
import '../../engine/frames/people.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { PersonalSettingDogItem } from './PersonalSettingDogItem.ts';

const [WIDTH, HEIGHT] = [216, 194];

export default prefab(() => {
  const selectBtn = make(ButtonFixed, { pressedScale: 0.95 });
  const actProp = make(Sprite);
  const item = make(RewardItem, { actProp });
  // The frame is 228 by 206, so it stands out 6 on each side of the cell.
  const selectNode = node('selected', { size: [WIDTH + 12, HEIGHT + 12] }, [sliced('ui/selected')]);
  const hookNode = node('worn', { x: 74, y: -64, size: [64, 55] }, [picture('ui/check')]);
  const lockNode = node('missing', { x: 76, y: 60, size: [50, 58] }, [picture('ui/padlock')]);
  return node('personal_setting_dog_item', { size: [WIDTH, HEIGHT] }, [
    selectBtn,
    make(PersonalSettingDogItem, { selectBtn, selectNode, hookNode, lockNode, item }),
    sliced('ui/cell'),
    selectNode,
    node('item', { y: 4, size: [168, 168] }, [item, actProp]),
    hookNode,
    lockNode,
  ]);
});
