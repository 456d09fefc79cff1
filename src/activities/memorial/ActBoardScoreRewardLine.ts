/*
 * Adds three looks to a row of reward cells, one for each status; the cells themselves are filled
 * by the inherited set().
 */
import type { Node } from '../../engine/Node.ts';
import { ActBoardScoreRewards } from './ActBoardScoreRewards.ts';

export enum ACT_BOARD_SCORE_LINE_STATUS {
  TODO = 0,
  DOING = 1,
  DONE = 2,
}
const { TODO, DOING, DONE } = ACT_BOARD_SCORE_LINE_STATUS;

/** One level on the ladder. */
export class ActBoardScoreRewardLine extends ActBoardScoreRewards {
  static override readonly type = 'ui.ActBoardScoreRewardLine';
  doingIcon!: Node;
  todoIcon!: Node;
  doingBg!: Node;
  todoBg!: Node;
  doneBg!: Node;

  changeStatus(status: ACT_BOARD_SCORE_LINE_STATUS): void {
    this.doingIcon.active = this.doingBg.active = status === DOING;
    this.todoIcon.active = this.todoBg.active = status === TODO;
    // DONE has a background but no icon, so both icons are off then.
    this.doneBg.active = status === DONE;
  }
}
