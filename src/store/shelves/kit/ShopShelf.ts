import { BaseComponent } from '../../../core/BaseComponent.ts';
import type { Prefab } from '../../../engine/prefab.ts';
import { type PayScene, ShopShelfType } from '../../../net/schema/enums.ts';
import type { GoodsInfo } from '../../../net/schema/gen/gamesrv.ts';
import { showWithin } from '../../../ui/scroll/showWithin.ts';
import type { ShopShelfTitle } from './ShopShelfTitle.ts';
import { ShopShelfVessel } from './ShopShelfVessel.ts';

/** those that fill up again */
const REFRESHED = new Set([
  ShopShelfType.ShopShelfTypeSpecial,
  ShopShelfType.ShopShelfTypeDaily,
  ShopShelfType.ShopShelfTypeBotanyCharger,
  ShopShelfType.ShopShelfTypeMedicamentCharger,
  ShopShelfType.ShopShelfTypeClothesCharger,
]);

/** A shelf of a shop: a title, and a stall for each of its goods. */
export class ShopShelf extends BaseComponent {
  static override readonly type = 'ui.ShopShelf';
  title!: ShopShelfTitle;
  /** for goods of one thing each */
  pfVessel!: Prefab;
  /** for goods of several */
  pfVesselEx!: Prefab;
  private vessel: ShopShelfVessel | null = null;

  /** Shows the goods of one shelf, which are in the order of their places. */
  init(shelfType: ShopShelfType, goods: readonly GoodsInfo[], payScene: PayScene): void {
    const [first] = goods;
    this.title.node.children[0]!.active = true;
    this.title.init(shelfType, REFRESHED.has(shelfType), Math.trunc(first?.NextRefreshTime ?? 0));
    const vessel = (first?.Props.length ?? 0) > 1 ? this.pfVesselEx : this.pfVessel;
    this.vessel ??= this.node.add(vessel.build()).getComponent(ShopShelfVessel)!;
    this.vessel.init(goods, payScene);
  }

  /** Tells which part of the shelf can be seen, by its own y; only what stands there is drawn. */
  updateVisibleArea(top: number, bottom: number): void {
    showWithin(this.title.node, top, bottom);
    const y = this.vessel?.node.y ?? 0;
    this.vessel?.updateVisibleArea(top - y, bottom - y);
  }
}
