import { BaseComponent } from '../core/BaseComponent.ts';
import { EVT } from '../core/EVT.ts';
import { instances } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import type { Label } from '../engine/Label.ts';
import type { Animation } from '../engine/motion/Animation.ts';
import type { Node } from '../engine/Node.ts';
import type { Button } from '../engine/ui/Button.ts';
import { PropertyType } from '../net/schema/enums.ts';
import type { LabelHelperNumAnim } from '../ui/progress/LabelHelperNumAnim.ts';
import type { WalletView } from './Property.ts';

/** One currency of the top bar. */
export interface Counter {
  readonly type: PropertyType;
  readonly button: Button;
  readonly icon: Node;
  /** played when there is more of it */
  readonly gain: Animation;
  readonly number: LabelHelperNumAnim;
}

/** The top bar with what the player owns. */
export class PropertyUI extends BaseComponent implements WalletView {
  static override readonly type = 'PropertyUI';
  counters: readonly Counter[] = [];
  /** until the next point of power */
  timeTxt!: Label;
  /** the currencies whose icons are on their way */
  private readonly awaited = new Set<PropertyType>();

  /** none before the game scene has loaded */
  static get instance(): PropertyUI | undefined {
    return instances.get(PropertyUI) as PropertyUI | undefined;
  }

  private counter(type: PropertyType): Counter {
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
    const { property } = services.dataManager;
    instances.set(PropertyUI, this);
    property.setCtrl(this);
    this.timeTxt.node.active = property.powerTime > 0;
    this.onEvent(EVT.PROPERTY_UPDATED, (type) => this.updateProperty(type, true));
    this.onEvent(EVT.AFTER_LOAD_INIT, this.refresh);
    this.refresh();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    instances.delete(PropertyUI);
  }
  private refresh(): void {
    for (const { type } of this.counters) this.updateProperty(type);
  }

  /** Shows an amount, at once or rolling. */
  updateProperty(type: PropertyType, animated = false): void {
    const counter = this.counters.find((counter) => counter.type === type);
    if (!counter) return;
    const { number, gain } = counter;
    if (animated && this.awaited.has(type)) return;
    const amount = services.dataManager.property.getProperty(type);
    if (animated && amount > number.shown) gain.play();
    if (animated) number.play(amount);
    else number.set(amount);
  }

  /** Icons fly to a counter: until the first of them arrives, it shows what was there before. */
  awaitIcons(type: PropertyType): void {
    const number = this.counters.find((counter) => counter.type === type)?.number;
    if (!number) return;
    this.awaited.add(type);
    number.set(number.shown);
  }
  /** No more icons come, whether one has arrived or not. */
  stopAwaiting(type: PropertyType): void {
    if (this.awaited.delete(type)) this.updateProperty(type, true);
  }
  /** Shows the stars that came since there were so many. */
  async starProgress(_before: number): Promise<void> {}
  get starIcon(): Node {
    return this.counter(PropertyType.Star).icon;
  }
  /** An icon has arrived. */
  playCallBackAni(type: PropertyType): void {
    this.awaited.delete(type);
    this.counters.find((counter) => counter.type === type)?.gain.play();
    this.updateProperty(type, true);
  }
}
