import '../../engine/frames/producers.gen.ts';
import { services } from '../../core/services.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** Shows a producer so large that the board's picture of it would be blurred. */
export function showProducer(cell: RewardItem, id: number): void {
  cell.setThing(id, 1, true);
  const picture = pictureAt(`textures/producer/${services.dataManager.getThingName(id)}/spriteFrame`);
  if (picture) cell.thing!.frame = picture;
}
