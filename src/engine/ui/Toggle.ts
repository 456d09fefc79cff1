import { Component } from '../Component.ts';
import type { Node } from '../Node.ts';
import { Button } from './Button.ts';

/** Of the toggles among its node's children one at a time is on; a click doesn't turn it off. */
export class ToggleGroup extends Component {
  static readonly type = 'ToggleGroup';

  get toggles(): Toggle[] {
    return this.node.children.flatMap((child) => child.getComponents(Toggle));
  }
}

/** A button with two states. Emits "toggled" on its node inside the write that changes it. */
export class Toggle extends Button {
  static override readonly type = 'Toggle';
  /** shown while it is on */
  mark: Node | null = null;
  private checked = false;

  get isOn(): boolean {
    return this.checked;
  }
  set isOn(on: boolean) {
    if (on === this.checked) return;
    this.checked = on;
    if (this.mark) this.mark.active = on;
    if (on) for (const other of this.group?.toggles ?? []) if (other !== this) other.isOn = false;
    this.node?.emit('toggled', this);
  }
  private get group(): ToggleGroup | null {
    return this.node?.parent?.getComponent(ToggleGroup) ?? null;
  }

  protected onLoad() {
    if (this.mark) this.mark.active = this.checked;
  }
  protected override onEnable() {
    super.onEnable();
    this.node.on('click', this.flip, this);
  }
  private flip() {
    if (this.checked && this.group) return;
    this.isOn = !this.checked;
  }
}
