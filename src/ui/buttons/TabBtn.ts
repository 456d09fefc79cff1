import type { Node } from '../../engine/Node.ts';
import { ButtonFixed } from './ButtonFixed.ts';

export type TabCallback = (tabId: number) => void;

/** A button that stands for a tab. */
export class TabBtn extends ButtonFixed {
  static override readonly type = 'ex.TabBtn';
  /** shown while its tab is selected */
  on: Node | null = null;
  off: Node | null = null;
  private tabId = 0;
  private callback: TabCallback | null = null;

  init(tabId: number, callback: TabCallback): void {
    this.tabId = tabId;
    this.callback = callback;
  }
  protected override onEnable(): void {
    super.onEnable();
    this.node.on('click', this.onClick, this);
  }
  private onClick(): void {
    this.callback?.(this.tabId);
  }
  changeDisp(selected: boolean): void {
    if (this.on) this.on.active = selected;
    if (this.off) this.off.active = !selected;
  }
}
