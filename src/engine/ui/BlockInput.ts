import { Component } from '../Component.ts';
import type { NodeEvent } from '../Node.ts';

const TYPES = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'];

/** Takes every touch in its node's rectangle that nothing above it took. */
export class BlockInput extends Component {
  static readonly type = 'BlockInput';

  protected onEnable() {
    for (const type of TYPES) this.node.on(type, this.stop, this);
  }
  protected onDisable() {
    this.node.offAll(this);
  }
  private stop(event: NodeEvent) {
    event.stopped = true;
  }
}
