import { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import { design, screen } from '../../engine/screen.ts';
import { lowered } from '../../ui/widgets/lowered.ts';

/** how much larger the guests get at most, and how much smaller where much else stands beside them */
const [SMALLEST, LARGEST] = [0.85, 1.3];

/** On a tall phone the board stands low, where the thumbs are; guests above it, if there are any, get what height is left. */
export class TallScreen extends Component {
  static readonly type = 'TallScreen';
  /** what moves down together */
  grounded!: readonly Node[];
  head: Node | null = null;
  /** the row of the head, which stays as wide as the screen */
  row: Node | null = null;
  private readonly heights = new Map<Node, number>();
  private width = 0;
  private least = 0;

  /** how wide the row has to be for all that stands in it */
  set needed(width: number) {
    if (width === this.least) return;
    this.least = width;
    this.fit();
  }

  protected onLoad() {
    for (const node of this.grounded) this.heights.set(node, node.y);
    this.width = this.row?.width ?? 0;
    screen.on('resized', this.fit, this);
    this.fit();
  }
  protected onDestroy() {
    screen.offAll(this);
  }
  private fit() {
    const down = lowered();
    for (const [node, y] of this.heights) node.y = y - down;
    const { head, row } = this;
    if (!head || !row) return;
    // what the camera covers is lost to the guests
    const high = 1 + Math.max(0, (screen.height - design.height) / 2 + down - screen.covered.top) / row.height;
    const wide = Math.max(SMALLEST, this.width / this.least);
    const scale = Math.min(LARGEST, high, wide);
    head.scale = scale;
    head.y += ((scale - 1) * row.height) / 2; // its feet stay on the ground
    row.width = this.width / scale;
  }
}
