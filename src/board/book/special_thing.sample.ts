import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { findThingAttr } from '../questions/kinds.ts';
import { openSampleBoard, POCKET } from '../sampleThings.ts';
import { SpecialThingPop } from './SpecialThingPop.ts';

const sample: Sample = (root) => {
  openSampleBoard();
  services.bookModule.setCurThing(findThingAttr(POCKET)!);
  root.getComponent(SpecialThingPop)!.onInit();
};
export default sample;
