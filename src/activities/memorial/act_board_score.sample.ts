/*
 * Loads a sample fair first, then lets the popup prepare itself, at levels 5, 1 and 13, one past
 * the last.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { ActBoardScorePop } from './ActBoardScorePop.ts';
import { openFair } from './memorialSample.ts';

const show =
  (level: number): Sample =>
  (root) => {
    openFair(level);
    root.getComponent(ActBoardScorePop)!.onBeforeOpen();
  };
export default show(5);
export const begun = show(1);
export const done = show(13);
