import type { Sample } from '../../devtools/page/Sample.ts';
import { DjGuideView } from './DjGuideView.ts';

/** The invitation is being read. */
const sample: Sample = (root) => {
  const { lbNick, spineLetter } = root.getComponent(DjGuideView)!;
  lbNick.text = 'Mimi Star';
  lbNick.node.active = spineLetter.node.active = true;
  spineLetter.setAnimation(0, '2duxing');
};
export default sample;
