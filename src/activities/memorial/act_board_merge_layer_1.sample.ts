/*
 * Shows the merge layer with a given level, score and gift queue. The fair and the board data are
 * filled before the panel is switched on again and initActBoard() runs, so that both find this
 * state.
 */
import { BoardData } from '../../board/BoardData.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { ActBoardMergeLayer } from './ActBoardMergeLayer.ts';
import { ActBoardScorePanel } from './ActBoardScorePanel.ts';
import { openFair } from './memorialSample.ts';

/** The score panel in its states, over an empty board. */
const show =
  (level: number, score: number, ...gifts: number[]): Sample =>
  async (root) => {
    openFair(level, score);
    const board = new BoardData(BOARD_ID.MEMORIAL, 63);
    board.cacheThings.push(...gifts);
    services.dataManager.addBoardData(board);
    const panel = root.findComponent(ActBoardScorePanel)!;
    panel.node.active = false; // it reads the score when it is shown
    panel.node.active = true;
    await root.getComponent(ActBoardMergeLayer)!.initActBoard(BOARD_ID.MEMORIAL);
  };
/**
 * Level 3 with 40 points; the next two have 75, without and with three queued gifts.
 */
export default show(3, 40);
export const reached = show(3, 75);
export const gifts = show(3, 75, 301, 602, 303);
export const done = show(13, 1200);
