import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';
import { BoardData } from '../BoardData.ts';
import { Gift } from './Gift.ts';

const show =
  (waiting: number[], arriving: number[] = []): Sample =>
  async (root) => {
    fillThings();
    const board = new BoardData(BOARD_ID.MAIN, 62);
    services.dataManager.addBoardData(board);
    board.cacheThings.push(...waiting);
    root.findComponent(Gift)!.initCacheThings(BOARD_ID.MAIN);
    board.cacheThings.push(...arriving);
    board.cacheThingDelta.push(...arriving);
    services.eventMgr.emit(EVT.GIFT_UPDATE, BOARD_ID.MAIN);
  };

export default show([301, 602]);
export const empty = show([]);
export const long = show([301, 602, 303, 604, 305]);
export const arriving = show([301], [602, 303, 604]);
