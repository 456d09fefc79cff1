import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { PropertyType } from '../../net/schema/enums.ts';
import type { LabelHelperNumAnim } from '../../ui/progress/LabelHelperNumAnim.ts';
import { rollTime } from '../../wallet/rollTime.ts';

interface ShopCounter {
  readonly type: PropertyType;
  readonly number: LabelHelperNumAnim;
  readonly icon: Node;
}

/** What the player owns, at the top of a shop. */
export class ShopCounters extends BaseComponent {
  static override readonly type = 'ui.ShopCounters';
  counters: readonly ShopCounter[] = [];

  protected onLoad(): void {
    this.onEvent(EVT.PROPERTY_UPDATED, (type) => this.roll(type));
    this.onEvent(EVT.FOLLOW_PROPERTY, () => this.roll());
  }

  /** Shows what there is now, without a roll. */
  reset(): void {
    const { property } = services.dataManager;
    for (const { type, number } of this.counters) number.set(property.getProperty(type));
  }
  private roll(only?: PropertyType): void {
    const { property } = services.dataManager;
    for (const { type, number } of this.counters) {
      const total = property.getProperty(type);
      if (only === undefined || only === type) number.play(total, rollTime(Math.abs(total - number.shown)));
    }
  }

  /** Where a currency flies to. */
  getPropertyIcon(type: PropertyType): Node | null {
    return this.counters.find((counter) => counter.type === type)?.icon ?? null;
  }
}
