import type { Component, ComponentKey } from '../../engine/Component.ts';
import { Layer, type Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';

/** The markers of one kind that stand over the stage; hidden ones are used again. */
export class MarkerPool<M extends Component> {
  /** in the order in which they were made */
  readonly shown: M[] = [];
  private readonly hidden: M[] = [];

  constructor(
    private readonly prefab: Prefab,
    private readonly type: ComponentKey<M>,
  ) {}

  /** Shows one more, above all others in its box. */
  show(box: Node): M {
    const marker = this.hidden.pop() ?? this.make();
    marker.node.active = true;
    box.add(marker.node);
    this.shown.push(marker);
    return marker;
  }
  private make(): M {
    const node = this.prefab.build();
    node.setLayerRecursive(Layer.Estate);
    return node.getComponent(this.type)!;
  }
  hideAll(): void {
    for (const marker of this.shown.splice(0)) {
      if (!marker.isValid) continue;
      marker.node.active = false;
      this.hidden.push(marker);
    }
  }
}
