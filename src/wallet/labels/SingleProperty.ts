import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { LabelHelperNumAnim } from '../../ui/progress/LabelHelperNumAnim.ts';

/** One currency with its picture. */
export class SingleProperty extends BaseComponent {
  static override readonly type = 'piece.SingleProperty';
  /** its currency */
  type = PropertyType.None;
  icon: Sprite | null = null;
  count!: LabelHelperNumAnim;

  protected onLoad(): void {
    if (this.icon) services.dataManager.changeProperty(this.icon, this.type, PROPERTY_LEVEL.ICON);
    this.onEvent(EVT.PROPERTY_UPDATED, (type) => type === this.type && this.refresh());
  }
  protected onEnable(): void {
    this.refresh();
  }
  private refresh(): void {
    this.count.set(services.dataManager.property.getProperty(this.type));
  }
}
