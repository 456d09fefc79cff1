import type { Sample } from '../../devtools/page/Sample.ts';
import { CGCtrl } from './CGCtrl.ts';

/** The film alone, without what it leads to. */
const play: Sample = (root) => {
  const { skeleton } = root.getComponent(CGCtrl)!;
  skeleton.node.active = true;
  skeleton.setAnimation(0, 'animation');
};
export default play;

/** The girl's landing, again and again. */
export const landing: Sample = (root) => {
  const { nvzheng } = root.getComponent(CGCtrl)!;
  nvzheng.node.active = true;
  nvzheng.setAnimation(0, 'in', true);
};
