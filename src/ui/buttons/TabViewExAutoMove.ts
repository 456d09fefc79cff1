import { TabViewNew } from './TabViewNew.ts';

/** Three tabs, of which the middle one makes room for the selected one. */
export class TabViewExAutoMove extends TabViewNew {
  static override readonly type: string = 'ui.TabViewExAutoMove';
  offset = 0;

  protected override _afterBtnShown(tabId: number): void {
    this.btnTabs[1]!.node.x = tabId === 0 ? this.offset : tabId === 2 ? -this.offset : 0;
  }
}
