import { TabViewExAutoMove } from '../../ui/buttons/TabViewExAutoMove.ts';

/** The tabs of the bingo: missions, card and shop. */
export class BingoTabView extends TabViewExAutoMove {
  static override readonly type = 'ui.BingoTabView';
  override offset = 35;
}
