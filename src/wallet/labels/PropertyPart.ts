import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { LabelHelperNumAnim } from '../../ui/progress/LabelHelperNumAnim.ts';
import { rollTime } from '../rollTime.ts';

/** How long the strip stays after a change, and how long it waits for one. */
const STAYS = 1;
const PATIENCE = 10;

/** A strip of currencies that comes into a popup while it spends or pays them. */
export class PropertyPart extends BaseComponent {
  static override readonly type = 'ui.PropertyPart';
  anim!: Animation;
  power!: LabelHelperNumAnim;
  gold!: LabelHelperNumAnim;
  diamond!: LabelHelperNumAnim;
  adTicket!: LabelHelperNumAnim;
  private isIn = false;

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
    this.anim.node.active = this.isIn;
    for (const [type, number] of this.counters) number.set(services.dataManager.property.getProperty(type));
  }

  in(): void {
    this.isIn = this.anim.node.active = true;
    this.anim.play('anim_ui_up_01_in');
    this.scheduleOnce(this.out, PATIENCE);
    for (const type of this.counters.keys()) this.roll(type); // a price is taken before the event
  }
  readonly out = async (): Promise<void> => {
    this.isIn = false;
    await this.anim.playAsync('anim_ui_up_02_out');
    if (this.isValid) this.anim.node.active = this.isIn;
  };
  /** Out of sight the numbers stay as they were seen last. */
  private roll(type: PropertyType): void {
    const number = this.counters.get(type);
    const amount = services.dataManager.property.getProperty(type);
    if (!number || !this.isIn || amount === number.shown) return;
    number.play(amount, rollTime(Math.abs(amount - number.shown)));
    this.scheduleOnce(this.out, STAYS);
  }
}
