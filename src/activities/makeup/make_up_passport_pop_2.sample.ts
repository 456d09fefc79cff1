import type { Sample } from '../../devtools/page/Sample.ts';
import { MakeUpPassportPop } from './MakeUpPassportPop.ts';
import { sampleMakeup } from './sampleMakeup.ts';

const show =
  (level: number): Sample =>
  (root) => {
    sampleMakeup(level, true, 2);
    root.getComponent(MakeUpPassportPop)!.onBeforeOpen();
  };
export default show(6);
export const done = show(20);
