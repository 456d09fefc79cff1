/*
 * Puts the fair at level 1, then prepares the announcement popup by hand.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { ActBoardAnnouncePop } from './ActBoardAnnouncePop.ts';
import { openFair } from './memorialSample.ts';

const sample: Sample = (root) => {
  openFair(1);
  root.getComponent(ActBoardAnnouncePop)!.onBeforeOpen();
};
export default sample;
