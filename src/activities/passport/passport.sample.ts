/*
 * Shows the pass popup with sample data, letting pending promise callbacks run before its opening
 * hook.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { PassportPop } from './PassportPop.ts';
import { samplePass } from './samplePass.ts';

const sample: Sample = async (root) => {
  samplePass(12, true);
  await Promise.resolve();
  root.getComponent(PassportPop)!.onBeforeOpen();
};
export default sample;
