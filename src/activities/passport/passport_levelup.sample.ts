/*
 * Shows the level purchase popup with sample data, running its opening hook after pending promise
 * callbacks.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { PassportLevelupPop } from './PassportLevelupPop.ts';
import { samplePass } from './samplePass.ts';

const sample: Sample = async (root) => {
  samplePass(12, true);
  await Promise.resolve();
  root.getComponent(PassportLevelupPop)!.onBeforeOpen();
};
export default sample;
