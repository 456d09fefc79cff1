/*
 * Opens the reward panel with a chosen number of sample rewards: three by default, and one or ten
 * as variants. The things are filled in before the rewards are turned into cells, and the panel
 * gets its data before it is shown.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import effectLayer from '../effect_layer.prefab.ts';
import { CommonReward } from './CommonReward.ts';
import { cellOf } from './cells.ts';
import { fillThings, sampleRewards } from './sampleRewards.ts';

const show =
  (count: number): Sample =>
  (root) => {
    fillThings();
    root.parent!.add(effectLayer.build()); // they fly there after a tap
    const panel = root.getComponent(CommonReward)!;
    panel.setData(sampleRewards.slice(0, count).map(cellOf), { x: 0, y: -600 });
    panel.show({ landed() {}, closed() {} });
  };

export default show(3);
export const one = show(1);
/**
 * Ten is the largest total in ROWS.
 */
export const full = show(10);
