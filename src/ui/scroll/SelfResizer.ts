import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';

/** Takes the height that other nodes leave over in its parent. */
export class SelfResizer extends BaseComponent {
  static override readonly type = 'ex.SelfResizer';
  targets: readonly Node[] = [];

  resizeHeight(): void {
    const { parent } = this.node;
    if (!parent) return;
    this.node.height = this.targets.reduce((left, { active, height }) => left - (active ? height : 0), parent.height);
  }
}
