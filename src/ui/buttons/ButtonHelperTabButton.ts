import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { Button } from '../../engine/ui/Button.ts';
import type { TabCallback } from './TabBtn.ts';

/** Lets any button stand for a tab. */
export class ButtonHelperTabButton extends BaseComponent {
  static override readonly type: string = 'ex.ButtonHelperTabButton';
  static override readonly needs = [Button];
  /** shown while its tab is selected */
  on: Node | null = null;
  off: Node | null = null;
  nameOn: Label | null = null;
  nameOff: Label | null = null;
  private tabId = 0;
  private callback: TabCallback | null = null;

  init(tabId: number, callback: TabCallback): void {
    this.tabId = tabId;
    this.callback = callback;
    this.node.on('click', this.onClick, this);
  }
  /** Also called to select the tab as if it was clicked. */
  onClick(): void {
    if (!this.callback) return;
    this.callback(this.tabId);
    this._afterTabCB();
  }
  protected _afterTabCB(): void {}

  changeDisp(selected: boolean): void {
    if (this.on) this.on.active = selected;
    if (this.off) this.off.active = !selected;
  }
  set title(title: string) {
    if (this.nameOn) this.nameOn.text = title;
    if (this.nameOff) this.nameOff.text = title;
  }
}
