import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { samplePacks } from './samplePacks.ts';
import { UnitAwardPop } from './UnitAwardPop.ts';

const sample: Sample = (root) => {
  const stageName = textOf(['梅子庄园', 'Plum Estate']);
  services.unitAwardModule.unitAwardInfo_one = { giftPack: samplePacks().chapter, stageId: 1, stageName, times: 2 };
  root.getComponent(UnitAwardPop)!.onInit();
};
export default sample;
