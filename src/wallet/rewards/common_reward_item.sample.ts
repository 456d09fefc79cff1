/*
 * Shows the first sample reward in a single cell, with a picture box of 256 and a font size of 60,
 * then plays its entrance.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { CommonRewardItem } from './CommonRewardItem.ts';
import { cellOf } from './cells.ts';
import { fillThings, sampleRewards } from './sampleRewards.ts';

/** A currency, as the largest cells show it. */
const sample: Sample = (root) => {
  fillThings();
  const item = root.getComponent(CommonRewardItem)!;
  item.setData(cellOf(sampleRewards[0]!), 256, 60);
  item.playAppear();
};
export default sample;
