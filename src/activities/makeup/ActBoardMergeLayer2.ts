import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ActivityBoardScreen } from '../shared/ActivityBoardScreen.ts';
import type { ActMakeupBoardOrderContent } from './ActMakeupBoardOrderContent.ts';

/** The makeup board, with its pass and its guests above it. */
export class ActBoardMergeLayer2 extends ActivityBoardScreen {
  static override readonly type = 'ActBoardMergeLayer2';
  orderContent!: ActMakeupBoardOrderContent;
  btnGoRoleDress!: ButtonFixed;
  /** what stands beside the orders, which get the rest of the width */
  others: readonly Node[] = [];
  protected readonly page = PAGE_TYPE.PAGE_TYPE_1014;

  protected override onLoad(): void {
    super.onLoad();
    this.btnGoRoleDress.node.on('click', () => services.eventMgr.emit(EVT.OPEN_ROLE_DRESS_VIEW, 'makeup'));
  }
  protected override async _fill(): Promise<void> {
    this.orderContent.initOrders();
  }
  protected override _fit(giftStrip: number): void {
    const taken = this.others.reduce((sum, { width }) => sum + width, giftStrip);
    const view = this.orderContent.scroll.node;
    view.width = this.boardView.node.width - taken;
    Object.assign(view.find('order_mask')!, { x: -view.width / 2, width: view.width });
  }
}
