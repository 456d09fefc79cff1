import type { Sample } from '../../devtools/page/Sample.ts';
import { BaseWealPop } from './BaseWealPop.ts';

const sample: Sample = (root) => {
  const pop = root.getComponent(BaseWealPop)!;
  for (const { node } of pop.elements) node.active = true;
  pop.place();
};
export default sample;
