/*
 * Counts down one slot of the unit award module while the button is enabled, and hides the button
 * at zero.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Slot } from './UnitAwardModule.ts';

/** The time that is left, on a chapter pack's button on the estate. */
export class UnitAwardBtn extends BaseComponent {
  static override readonly type = 'ui.UnitAwardBtn';
  lblUnit!: Label;
  /** the slot that it shows */
  index: Slot = 1;

  protected onEnable(): void {
    // In the estate editor there is neither a registration nor a time to show.
    if (DevSwitches.IS_ESTATE_EDITOR) return;
    const { unitAwardModule } = services;
    unitAwardModule.register(this.index, this);
    this.lblUnit.text = Formatter.formatTimeStr(unitAwardModule.secondsLeft(this.index));
  }
  protected onDisable(): void {
    // `index` must not change while enabled, or the listener would stay in the old slot's set.
    // Removing one that was never registered does nothing.
    services.unitAwardModule.unregister(this.index, this);
  }
  whenTick(seconds: number): void {
    this.lblUnit.text = Formatter.formatTimeStr(seconds);
    if (seconds === 0) this.node.active = false;
  }
}
