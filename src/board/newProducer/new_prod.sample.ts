/*
 * Shows the popup on its own for several kinds: each sample opens the sample board, puts a thing
 * of its kind there and hands that to the popup.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { openSampleBoard, POCKET, putSample } from '../sampleThings.ts';
import { NewProdPop } from './NewProdPop.ts';

function open(kind: number): Sample {
  return (root) => {
    openSampleBoard();
    const mask = make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0, alpha: 235 });
    // Index 0 puts the mask before the popup among its siblings, so root must already have a
    // parent.
    root.parent!.add(node('mask', { size: [2000, 2000] }, [mask]), 0);
    root.getComponent(NewProdPop)!.onInit({ param: { thing: putSample(3, kind) } });
  };
}
export default open(POCKET);
/** Nothing of its chain has brought anything before. */
export const first = open(305);
/** More products than fit. */
export const long = open(308);
