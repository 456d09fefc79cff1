import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { NoAdvertPop } from './NoAdvertPop.ts';

const sample: Sample = (root) => {
  services.dataManager.property.adTicket = 3;
  root.getComponent(NoAdvertPop)!.onInit({ param: { cost: 5 } });
};
export default sample;
