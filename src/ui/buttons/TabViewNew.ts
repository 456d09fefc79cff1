import { ButtonHelperTabButton } from './ButtonHelperTabButton.ts';
import { TabViewBase } from './TabViewBase.ts';

/** Selects its tabs by way of their buttons, and can hide some of them. */
export class TabViewNew extends TabViewBase<ButtonHelperTabButton> {
  static override readonly type: string = 'piece.TabViewNew';
  protected readonly buttonClass = ButtonHelperTabButton;

  protected override onLoad(): void {
    super.onLoad();
    this.simiClick(this.defaultId);
  }
  set curTabID(id: number) {
    if (this.hasView(id)) this.simiClick(id);
  }
  /** Selects a tab as if its button was clicked; an id without a button does nothing. */
  simiClick(id: number): void {
    this.buttons?.children[id]?.getComponent(ButtonHelperTabButton)?.onClick();
  }

  setVisible(id: number, visible: boolean): void {
    const button = this.btnTabs[id];
    if (!button) return;
    button.node.active = visible;
    const view = this.viewNodes[id];
    if (view) view.active = visible;
  }
  hideAll(): void {
    for (const id of this.btnTabs.keys()) this.setVisible(id, false);
  }
  hasVisible(): boolean {
    return this.btnTabs.some((button) => button.node.active);
  }
}
