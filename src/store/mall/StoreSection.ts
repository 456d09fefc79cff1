import { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';

/**
 * A place in the store's long list. Its goods are made when they first come near the part that is seen, and hidden while
 * they are far from it; the place keeps its height.
 */
export class StoreSection extends Component {
  static readonly type = 'StoreSection';
  goods!: Prefab;
  /** the number by which openers ask for it */
  index = 0;
  /** whether it has a place in the store now */
  isOffered: () => boolean = () => true;
  private made: Node | null = null;

  /** Both ends are in the list's space. Tells whether goods had to be made. */
  showWithin(top: number, bottom: number): boolean {
    const { y, height } = this.node;
    const isNear = y > bottom && y - height < top;
    if (this.made) this.made.active = isNear;
    if (this.made || !isNear) return false;
    this.made = this.node.add(this.goods.build());
    this.made.on('size-changed', this.follow, this);
    this.follow();
    return true;
  }
  private follow(): void {
    this.node.height = this.made!.height;
  }
}
