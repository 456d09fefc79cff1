import type { Sample } from '../../devtools/page/Sample.ts';
import { AssemblyEstateChapterSnapshootPop } from './AssemblyEstateChapterSnapshootPop.ts';

const sample: Sample = (root) =>
  root
    .getComponent(AssemblyEstateChapterSnapshootPop)!
    .onInit({ param: 'textures/chapterSnapshoot/jz_1-1/spriteFrame' });
export default sample;
