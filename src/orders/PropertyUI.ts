/*
 * Draws the amounts of the currencies it is given as counters, and hands out their buttons and
 * icons by currency type. On loading it puts itself into the shared instance map, where the static
 * getter finds it, and takes it out again when destroyed. Two events lead to the same redraw,
 * which reads the amounts anew from the data manager.
 */
import { BaseComponent } from '../core/BaseComponent.ts';
import { EVT } from '../core/EVT.ts';
import { instances } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import type { Label } from '../engine/Label.ts';
import type { Node } from '../engine/Node.ts';
import type { Button } from '../engine/ui/Button.ts';
import { PropertyType } from '../net/schema/enums.ts';

/** One currency of the top bar. */
export interface Counter {
  readonly type: PropertyType;
  readonly button: Button;
  readonly icon: Node;
  readonly number: Label;
}

/** The top bar with what the player owns. */
export class PropertyUI extends BaseComponent {
  static override readonly type = 'PropertyUI';
  counters: readonly Counter[] = [];

  /** none before the game scene has loaded */
  static get instance(): PropertyUI | undefined {
    return instances.get(PropertyUI) as PropertyUI | undefined;
  }

  private counter(type: PropertyType): Counter {
    // The type has to be among the counters: for a missing one this gives undefined despite the
    // assertion, and the button getters throw. The icon lookup below bears a missing type.
    return this.counters.find((counter) => counter.type === type)!;
  }
  get goldBtn(): Button {
    return this.counter(PropertyType.Gold).button;
  }
  get diamondBtn(): Button {
    return this.counter(PropertyType.Diamond).button;
  }
  get powerBtn(): Button {
    return this.counter(PropertyType.Power).button;
  }
  get crystalBtn(): Button {
    return this.counter(PropertyType.Crystal).button;
  }
  get starBtn(): Button {
    return this.counter(PropertyType.Star).button;
  }
  /** where a currency flies to */
  getPropertyIcon(type: PropertyType): Node | undefined {
    return this.counters.find((counter) => counter.type === type)?.icon;
  }

  protected onLoad(): void {
    instances.set(PropertyUI, this);
    this.onEvent(EVT.PROPERTY_UPDATED, this.refresh);
    this.onEvent(EVT.CS_USERINFO_UPDATED, this.refresh);
    // The events tell of later changes, so the first amounts are drawn here.
    this.refresh();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    instances.delete(PropertyUI);
  }
  private refresh(): void {
    const { property } = services.dataManager;
    for (const { type, number } of this.counters) number.text = `${property.getProperty(type)}`;
  }
}
