import { placeInRows } from '../../../board/book/cells.ts';
import { BaseComponent } from '../../../core/BaseComponent.ts';
import type { Prefab } from '../../../engine/prefab.ts';
import type { PayScene } from '../../../net/schema/enums.ts';
import type { GoodsInfo } from '../../../net/schema/gen/gamesrv.ts';
import { showWithin } from '../../../ui/scroll/showWithin.ts';
import { ShopShelfStall } from './ShopShelfStall.ts';

/** The stalls of a shelf, one for each good. */
export class ShopShelfVessel extends BaseComponent {
  static override readonly type = 'ui.ShopShelfVessel';
  pfStall!: Prefab;
  /** how many stalls stand side by side, and what each takes of the room */
  perRow = 1;
  place = { width: 0, height: 0 };
  private stalls: ShopShelfStall[] = [];

  /** A good that stays keeps its stall, and a new one gets its own behind them. */
  init(goods: readonly GoodsInfo[], payScene: PayScene): void {
    for (const good of goods) {
      let stall = this.stalls.find(({ data }) => data?.ClaimID === good.ClaimID);
      if (!stall) {
        stall = this.node.add(this.pfStall.build()).getComponent(ShopShelfStall)!;
        this.stalls.push(stall);
      }
      stall.init(good, payScene);
    }
    // one that sells just now has still to tell the shop how that ended
    const stays = ({ data, isBusy }: ShopShelfStall) =>
      isBusy || goods.some(({ ClaimID }) => ClaimID === data?.ClaimID);
    for (const stall of this.stalls) if (!stays(stall)) stall.node.destroy();
    this.stalls = this.stalls.filter(stays);
    placeInRows(this.node, this.perRow, this.place.width, this.place.height);
  }

  updateVisibleArea(top: number, bottom: number): void {
    for (const { node } of this.stalls) showWithin(node, top, bottom);
  }
}
