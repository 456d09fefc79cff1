import type { Sample } from '../../devtools/page/Sample.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { openSampleBoard, POCKET, putSample } from '../sampleThings.ts';
import { EnterSellView } from './EnterSellView.ts';

const sample: Sample = (root) => {
  openSampleBoard();
  putSample(3, POCKET);
  root.getComponent(EnterSellView)!.onInit({ boardID: BOARD_ID.MAIN, gridIndex: 3 });
};
export default sample;
