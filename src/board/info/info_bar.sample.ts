import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import type { Node } from '../../engine/Node.ts';
import { THING_STATUS } from '../../net/schema/configEnums.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { PROD_TYPE } from '../producer/PROD_TYPE.ts';
import { openSampleBoard, POCKET, putSample, SEALED } from '../sampleThings.ts';
import { Description } from './Description.ts';
import infoBar from './info_bar.prefab.ts';

/** A bar for everything that it can offer. */
const sample: Sample = (root: Node) => {
  openSampleBoard();
  const { dataManager, thingManager, timeHolder } = services;
  dataManager.property.increase(PropertyType.Star, 300);
  putSample(1, 101);
  putSample(2, 602, { status: THING_STATUS.THING_STATUS_LOCKED_1 });
  putSample(3, 104, { status: THING_STATUS.THING_STATUS_BUBBLE, cd: 48 });
  for (const cell of [4, 5]) {
    const { prod } = putSample(cell, POCKET);
    Object.assign(prod!.state[PROD_TYPE.PASSIVE], { content: 0, cd: 3725, cd_start: timeHolder.getTimeSec() });
  }
  putSample(6, SEALED);
  thingManager.tempThing = putSample(8, 105);
  const bars = [root, ...Array.from({ length: 6 }, () => root.parent!.add(infoBar.build()))];
  for (const [i, bar] of bars.entries()) {
    bar.y = 600 - i * 165;
    bar.getComponent(Description)!._refreshUI([1, 2, 3, 4, 6, -1, undefined][i]);
  }
};
export default sample;
