import '../../engine/frames/producers.gen.ts';
import { services } from '../../core/services.ts';
import type { PictureAsset } from '../../engine/assets/assets.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** Shows a producer larger than on the board, whose blurred picture stands in until the large one has come. */
export async function showProducer(cell: RewardItem, id: number): Promise<void> {
  cell.setThing(id, 1, true);
  const sprite = cell.thing!;
  const { frame } = sprite;
  const path = `textures/producer/${services.dataManager.getThingName(id)}/spriteFrame`;
  const large = await cell.loadResourceAsync<PictureAsset>(path);
  if (large && sprite.frame === frame) sprite.frame = large.frame;
}
