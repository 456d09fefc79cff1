import { Camera } from '../Camera.ts';
import { Component } from '../Component.ts';
import type { Node, NodeEvent } from '../Node.ts';
import type { TouchInfo } from '../Touch.ts';

/** A handle that is dragged along its node from left (0) to right (1). Emits "slide". */
export class Slider extends Component {
  static readonly type = 'Slider';
  handle!: Node;
  private share = 0;

  get progress(): number {
    return this.share;
  }
  set progress(progress: number) {
    this.share = Math.min(1, Math.max(0, progress));
    this.show();
  }

  protected onLoad() {
    this.show();
  }
  protected onEnable() {
    this.node.on('touch-start', this.drag, this);
    this.node.on('touch-move', this.drag, this);
  }
  protected onDisable() {
    this.node.offAll(this);
  }

  private show() {
    if (this.handle) this.handle.x = this.node.rect.x + this.node.width * this.share;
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
