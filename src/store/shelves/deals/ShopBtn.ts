import { BaseComponent } from '../../../core/BaseComponent.ts';
import { EVT } from '../../../core/EVT.ts';
import { services } from '../../../core/services.ts';
import type { Node } from '../../../engine/Node.ts';

/** The dot of the button that leads to the store: there is something for an advert. */
export class ShopBtn extends BaseComponent {
  static override readonly type = 'ui.ShopBtn';
  dot!: Node;

  protected onLoad(): void {
    this.node.on('click', () => this.dot.hide(), this);
    this.onEvent(EVT.SHOP_SHELF_UPDATED, this.refresh);
    this.refresh();
  }
  private refresh(): void {
    this.dot.active = (services.dataManager.shopSpecialData?.CountLeft ?? 0) > 0;
  }
}
