import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { ownEstate } from '../sampleEstate.ts';
import { DecorateSelectPanel } from './DecorateSelectPanel.ts';

const sample: Sample = async (root) => {
  ownEstate(() => true);
  const unit = services.estateManager.getUnitStateById('bakery')!;
  unit.getSkin(2)!.curLevel = 1;
  await root.getComponent(DecorateSelectPanel)!.showPanel(unit, () => {});
};
export default sample;
