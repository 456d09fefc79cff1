import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { openSampleBoard, SEALED } from '../sampleThings.ts';
import { THING_POS_TYPE } from '../THING_POS_TYPE.ts';
import { BagContent } from './BagContent.ts';

/** Half full, and one more cell can be bought. */
const sample: Sample = (root) => {
  openSampleBoard();
  const { dataManager, eventMgr, moduleManager, thingManager } = services;
  moduleManager.bagModule.resize(8);
  dataManager.bagExpandTable = { Ary: [{ Diamond: 40, Gold: 1200 }] };
  for (const [place, kind] of [303, 104, SEALED + 1, 605, 109].entries())
    thingManager.createThingFortest(BOARD_ID.MAIN, kind, place, 0, 0, THING_POS_TYPE.BAG);
  const content = root.findComponent(BagContent)!;
  content.bagExpandGridUI();
  content.refreshBag();
  eventMgr.emit(EVT.AFTER_TABLE_READ);
};
export default sample;
