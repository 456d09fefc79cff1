import type { Node } from '../../engine/Node.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import { ScrollViewHelperResize } from '../../ui/scroll/ScrollViewHelperResize.ts';
import { ActivityBoardScreen } from '../shared/ActivityBoardScreen.ts';
import { ActBoardScorePanel } from './ActBoardScorePanel.ts';

const WIDEST = 645;

/** The memorial board, with the score above it. */
export class ActBoardMergeLayer extends ActivityBoardScreen {
  static override readonly type = 'ActBoardMergeLayer';
  /** at the end of the row above the board */
  rankNode!: Node;
  /** carries the ActBoardScorePanel */
  scorePanel!: Node;
  protected readonly page = PAGE_TYPE.PAGE_TYPE_1006;

  protected override _fit(giftStrip: number): void {
    this.scorePanel.getComponent(ActBoardScorePanel)!.setDest(this.cache.worldPosition);
    const others = (this.rankNode.active ? this.rankNode.width : 0) + giftStrip;
    const width = Math.min(this.boardView.node.width - others, WIDEST);
    this.scorePanel.getComponent(ScrollViewHelperResize)!.syncResize(width);
  }
}
