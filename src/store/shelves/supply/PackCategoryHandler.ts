import { AudioName } from '../../../core/audio/AudioName.ts';
import { playSound } from '../../../core/audio/playSound.ts';
import { BaseComponent } from '../../../core/BaseComponent.ts';
import type { Prefab } from '../../../engine/prefab.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import type { PageView } from '../../../engine/ui/PageView.ts';
import type { GoodsInfo } from '../../../net/schema/gen/gamesrv.ts';
import { PackInfoHandler } from './PackInfoHandler.ts';

/** A supply shelf, whose packs stand behind each other. Two arrows leaf through them. */
export class PackCategoryHandler extends BaseComponent {
  static override readonly type = 'PackCategoryHandler';
  leftBtn!: Button;
  rightBtn!: Button;
  PackView!: PageView;
  pageView!: Prefab;

  get packLength(): number {
    return this.PackView.pages.length;
  }
  protected onLoad(): void {
    this.leftBtn.node.on('click', () => this.leaf(-1), this);
    this.rightBtn.node.on('click', () => this.leaf(1), this);
    this.PackView.node.on('scroll-began', () => this.showPages(), this);
    this.PackView.node.on('scroll-ended', () => this.showPages(this.PackView.currentPage), this);
  }

  /** Shows its packs, and turns to the one that can be bought, or to the last one when all were. */
  init(goods: readonly GoodsInfo[]): void {
    const { PackView } = this;
    while (this.packLength > goods.length) PackView.removePage(PackView.pages.at(-1)!);
    while (this.packLength < goods.length) PackView.addPage(this.pageView.build());
    const packs = goods.toSorted((a, b) => a.Index - b.Index);
    for (const [i, pack] of packs.entries()) PackView.pages[i]!.getComponent(PackInfoHandler)!.init(pack);
    const current = packs.findIndex(({ CountLeft }) => CountLeft > 0);
    this.changePageView(current < 0 ? packs.length - 1 : current);
  }
  changePageView(page: number): void {
    this.PackView.turnTo(page);
  }

  private leaf(by: number): void {
    playSound(AudioName.BUTTON_CLICK);
    this.changePageView((this.PackView.currentPage + by + this.packLength) % this.packLength);
  }
  /** Only one can be seen while the view rests. */
  private showPages(only?: number): void {
    for (const [i, page] of this.PackView.pages.entries()) page.children[0]!.active = only === undefined || i === only;
  }
}
