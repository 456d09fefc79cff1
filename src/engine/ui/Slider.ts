import { Camera } from '../Camera.ts';
import type { Node, NodeEvent } from '../Node.ts';
import type { TouchInfo } from '../Touch.ts';
import { Progress } from './Progress.ts';

/** A handle that is dragged along its node from left (0) to right (1). Emits "slide". */
export class Slider extends Progress {
  static readonly type = 'Slider';
  handle!: Node;

  protected onEnable() {
    this.node.on('touch-start', this.drag, this);
    this.node.on('touch-move', this.drag, this);
  }
  protected onDisable() {
    this.node.offAll(this);
  }

  protected show() {
    const { node, handle } = this;
    if (node && handle) handle.x = node.rect.x + node.width * this.progress;
  }
  private drag({ detail }: NodeEvent<TouchInfo>) {
    const { node } = this;
    detail.owner ??= this;
    const world = Camera.of(node)?.toWorld(detail.screen);
    if (!world || detail.owner !== this || node.width <= 0) return;
    this.progress = (node.toLocal(world).x - node.rect.x) / node.width;
    node.emit('slide', this);
  }
}
