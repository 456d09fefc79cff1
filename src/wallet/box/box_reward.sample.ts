/*
 * Samples that show a BoxReward found on the given root. The default one puts an award with three
 * things in the data manager and opens the preview, while the named ones play the opening
 * animation with one, two or three things.
 */
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { starawardConfig } from '../../net/schema/gen/config.ts';
import { fillThings } from '../rewards/sampleRewards.ts';
import { BoxReward } from './BoxReward.ts';

/** Three things wait in the closed box. */
const closed: Sample = (root) => {
  fillThings();
  const Thing = [303, 605, 306].map((ID) => ({ ID, Num: 1 }));
  // openPreview takes no arguments, so the award is in place before the call.
  services.dataManager.nextStarAward = starawardConfig.fromPartial({ StarStage: 5, Thing });
  root.getComponent(BoxReward)!.openPreview();
};
export default closed;

const opened =
  (...things: string[]): Sample =>
  (root) => {
    fillThings();
    root.getComponent(BoxReward)!.playBoxRewardAnimation('', things, { x: 0, y: -600 });
  };
export const one = opened('3-3');
export const two = opened('3-3', '6-5');
export const three = opened('3-3', '6-5', '3-6');
