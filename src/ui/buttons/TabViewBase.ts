import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Component, ComponentClass } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import type { TabCallback } from './TabBtn.ts';

interface TabButton extends Component {
  init(tabId: number, callback: TabCallback): void;
  changeDisp(selected: boolean): void;
}

/** Shows one of several views; its child "buttons" holds a tab button for each. */
export abstract class TabViewBase<B extends TabButton> extends BaseComponent {
  /** by tab id, that is the position of the tab's button */
  viewNodes: readonly Node[] = [];
  defaultTabBtn: B | null = null;
  readonly btnTabs: B[] = [];
  protected defaultId = -1;
  private callback: TabCallback | null = null;

  protected abstract readonly buttonClass: ComponentClass<B>;

  protected onLoad(): void {
    for (const [i, child] of (this.buttons?.children ?? []).entries()) {
      const button = child.getComponent(this.buttonClass);
      if (!button) continue;
      button.init(i, (id) => this.select(id));
      this.btnTabs.push(button);
      if (button === this.defaultTabBtn) this.defaultId = i;
    }
  }
  protected get buttons(): Node | null {
    return this.node.find('buttons');
  }

  setCallback(callback: TabCallback): void {
    this.callback = callback;
  }
  protected select(id: number): void {
    for (const [i, button] of this.btnTabs.entries()) {
      button.changeDisp(i === id);
      const view = this.viewNodes[i];
      if (view) view.active = i === id;
    }
    this.callback?.(id);
    this._afterBtnShown(id);
  }
  protected _afterBtnShown(_tabId: number): void {}

  protected hasView(id: number): boolean {
    if (id < this.viewNodes.length) return true;
    this.logger.error(`id out of range. id:${id} viewNodes num:${this.viewNodes.length}`);
    return false;
  }
}
