import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { tween } from '../../engine/motion/Tween.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { LabelHelperNumAnim } from '../../ui/progress/LabelHelperNumAnim.ts';
import { rollTime } from '../rollTime.ts';

/** How long the strip stays after a change. */
const STAYS = 1;

/** A strip of currencies that comes into a popup while it spends or pays them. */
export class PropertyPart extends BaseComponent {
  static override readonly type = 'ui.PropertyPart';
  anim!: Animation;
  power!: LabelHelperNumAnim;
  gold!: LabelHelperNumAnim;
  diamond!: LabelHelperNumAnim;
  adTicket!: LabelHelperNumAnim;

  private get counters(): ReadonlyMap<PropertyType, LabelHelperNumAnim> {
    return new Map([
      [PropertyType.Power, this.power],
      [PropertyType.Gold, this.gold],
      [PropertyType.Diamond, this.diamond],
      [PropertyType.AdvertTicket, this.adTicket],
    ]);
  }

  protected onEnable(): void {
    const { eventMgr } = services;
    eventMgr.on(EVT.PROPERTY_UPDATED, this.roll, this);
    eventMgr.on(EVT.PROPERTY_GOING_TO_CHANGE, this.in, this);
  }
  protected onDisable(): void {
    const { eventMgr } = services;
    eventMgr.off(EVT.PROPERTY_UPDATED, this.roll, this);
    eventMgr.off(EVT.PROPERTY_GOING_TO_CHANGE, this.in, this);
  }
  override start(): void {
    this.out();
    for (const [type, number] of this.counters) number.set(services.dataManager.property.getProperty(type));
  }

  in(): void {
    this.anim.play('anim_ui_up_01_in');
  }
  out(): void {
    this.anim.play('anim_ui_up_02_out');
  }
  private async roll(type: PropertyType): Promise<void> {
    const number = this.counters.get(type);
    if (!number) return;
    const amount = services.dataManager.property.getProperty(type);
    number.play(amount, rollTime(Math.abs(amount - number.shown)));
    await tween(this.node).delay(STAYS).waitComplete();
    if (this.isValid) this.out();
  }
}
