import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { showWithin } from '../../ui/scroll/showWithin.ts';
import { BingoElementHandler } from './BingoElementHandler.ts';
import { BingoTabNode } from './BingoTabNode.ts';

/** The shop of the bingo. */
export class BingoGiftPackHandler extends BingoTabNode {
  static override readonly type = 'BingoGiftPackHandler';
  scroll!: ScrollView;
  element!: Prefab;

  private get rows(): readonly Node[] {
    return this.scroll.content.children;
  }

  protected onLoad(): void {
    this.scroll.node.on('scrolling', this.showSeen, this);
  }
  protected onEnable(): void {
    const { giftsPack } = services.moduleManager.bingoModule;
    for (const [i, goods] of giftsPack.entries()) {
      const row = this.rows[i] ?? this.scroll.content.add(this.element.build());
      row.active = true;
      row.getComponent(BingoElementHandler)!.init(goods);
    }
    for (const row of this.rows.slice(giftsPack.length)) row.active = false;
    this.scroll.scrollToShare({ y: 1 });
    this.showSeen();
  }

  private showSeen(): void {
    const top = -this.scroll.offset.y;
    for (const row of this.rows) showWithin(row, top, top - this.scroll.content.parent!.height);
  }
}
