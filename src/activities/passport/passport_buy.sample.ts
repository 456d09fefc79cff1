/*
 * Shows the purchase popup for a sample pass, with pending promise callbacks run before its
 * opening hook.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { PassportBuyPop } from './PassportBuyPop.ts';
import { samplePass } from './samplePass.ts';

const sample: Sample = async (root) => {
  samplePass(12, false);
  await Promise.resolve();
  root.getComponent(PassportBuyPop)!.onBeforeOpen();
};
export default sample;
