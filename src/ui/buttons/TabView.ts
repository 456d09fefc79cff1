import { TabBtn } from './TabBtn.ts';
import { TabViewBase } from './TabViewBase.ts';

export class TabView extends TabViewBase<TabBtn> {
  static override readonly type = 'ex.TabView';
  protected readonly buttonClass = TabBtn;

  protected override onLoad(): void {
    super.onLoad();
    this.select(this.defaultId);
  }
  set curTabID(id: number) {
    if (this.hasView(id)) this.select(id);
  }
}
