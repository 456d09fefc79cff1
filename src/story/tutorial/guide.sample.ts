import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { NoviceGuideManager } from './NoviceGuideManager.ts';

/** Its longest tip, over a game that isn't there. */
const play: Sample = (root) => {
  const { finger, fingerRoot, maskRect, tipNode, tipTxt } = root.getComponent(NoviceGuideManager)!;
  const tips = services.dataManager.guideStep.map(({ tipTxt: words }) => words);
  tipTxt.text = tips.reduce((longest, words) => (words.length > longest.length ? words : longest), '');
  for (const shown of [maskRect.node, tipNode.node, fingerRoot]) shown.active = true;
  Object.assign(maskRect.node, { y: -240, width: 240, height: 240 });
  fingerRoot.y = -240;
  finger.setAnimation(0, 'dianji', true);
};
export default play;
