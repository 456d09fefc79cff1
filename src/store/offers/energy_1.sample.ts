import type { Sample } from '../../devtools/page/Sample.ts';
import { CurrencyPackPop } from './CurrencyPackPop.ts';
import { samplePacks } from './samplePacks.ts';

const sample: Sample = (root) => {
  const popup = root.getComponent(CurrencyPackPop)!;
  popup._getPack = () => samplePacks().single;
  popup.onBeforeOpen();
};
export default sample;
