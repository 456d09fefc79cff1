import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { BlindBoxInfoPop } from './BlindBoxInfoPop.ts';

const sample: Sample = (root) => {
  fillThings();
  services.moduleManager.blindBoxModule.maxOpenBoxCnt = 5;
  const prizes = sampleRewards.slice(0, 4);
  root.getComponent(BlindBoxInfoPop)!.onInit({ param: [...prizes, ...prizes.slice(0, 2), ...prizes.slice(1)] });
};
export default sample;
