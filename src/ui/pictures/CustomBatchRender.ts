import { BaseComponent } from '../../core/BaseComponent.ts';
import { DrawOrder } from '../../engine/DrawOrder.ts';
import type { Node } from '../../engine/Node.ts';

const DIRTY = 'custom_batch_render_index_dirty';

/** Draws a subtree by the indexes of its nodes, so that like pictures are drawn together. */
export class CustomBatchRender extends DrawOrder {
  static override readonly type = 'tc.CustomBatchRender';

  protected onLoad(): void {
    this.node.on(DIRTY, this.changed, this);
  }
  protected onDestroy(): void {
    this.node.offAll(this);
  }
  indexOf(node: Node): number {
    return node.getComponent(CustomBatcherRenderIndex)?.index ?? 0;
  }
}

/** When a node is drawn by the CustomBatchRender above it. */
export class CustomBatcherRenderIndex extends BaseComponent {
  static override readonly type = 'tc.CustomBatcherRenderIndex';
  private _index = 0;

  get index(): number {
    return this._index;
  }
  set index(index: number) {
    this._index = index;
    if (this.node) this.tell();
  }

  protected onLoad(): void {
    this.node.on('parent-changed', this.tell, this);
    this.node.on('order-changed', this.tell, this);
  }
  protected onEnable(): void {
    this.tell();
  }
  protected onDisable(): void {
    this.tell();
  }
  private tell(): void {
    this.dispatchCustomEvent(DIRTY);
  }
}
