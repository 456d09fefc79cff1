import { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';

/** how far their badges and shadows reach */
const EDGE = 30;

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

  /**
   * Both ends of what is seen are in the list's space.
   * @param ahead how far beyond them goods are made
   * @returns whether some had to be made
   */
  showWithin(top: number, bottom: number, ahead: number): boolean {
    const { y, height } = this.node;
    const isNear = y > bottom - ahead && y - height < top + ahead;
    const isNew = isNear && !this.made;
    if (isNew) {
      this.made = this.node.add(this.goods.build());
      this.made.on('size-changed', this.follow, this);
      this.follow();
    }
    if (!this.made) return false;
    this.made.active = isNear;
    // drawing something for the first time takes longest, so that comes later and cell by cell, from the right
    for (const part of this.made.children) {
      const middle = y + part.y;
      const reach = part.height / 2 + EDGE + (part.x + this.node.width / 2) / 6;
      part.unseen = middle - reach > top || middle + reach < bottom;
    }
    return isNew;
  }
  private follow(): void {
    this.node.height = this.made!.height;
  }
}
