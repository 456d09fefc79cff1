import { TCContext } from '../../core/TCContext.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { Node } from '../../engine/Node.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';

/** seconds between two rows that appear */
const BETWEEN = 0.034;

/** The rows of a list. One out of view is switched off, while what it is wrapped in holds its place. */
export class Rows {
  private reveals = 0;

  constructor(
    readonly box: Node,
    private readonly list: ScrollView,
    /** of the list's visible part */
    private readonly height: number,
  ) {}

  add(row: Node): Node {
    const { width, height } = row;
    row.active = false;
    row.x = 0;
    row.y = -height / 2;
    const wrapper = new Node('wrapper', { size: [width, height], anchor: [0.5, 1] });
    wrapper.add(row);
    return this.box.add(wrapper);
  }

  private isInView({ y, height }: Node): boolean {
    const top = -this.list.offset.y;
    return y >= top - this.height && y - height <= top;
  }
  /** Shows the rows in view, and no others. */
  refresh(): void {
    for (const wrapper of this.box.children)
      if (wrapper.children[0]) wrapper.children[0].active = this.isInView(wrapper);
  }
  /** Lets the rows in view appear one after another. */
  async reveal(): Promise<void> {
    const turn = ++this.reveals;
    for (const { children } of this.box.children) if (children[0]) children[0].active = false;
    for (const wrapper of this.box.children) {
      const [row] = wrapper.children;
      const animation = row?.children[0]?.getComponent(Animation);
      if (!animation) continue;
      await TCContext.waitSeconds(BETWEEN);
      if (!row!.isValid || turn !== this.reveals) return;
      if (!this.isInView(wrapper)) continue;
      row!.active = true;
      animation.play('anim_tanchuang_shanghua_001');
    }
  }
}
