import { services } from '../../core/services.ts';
import { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Thing } from '../Thing.ts';
import { ThingUI } from './ThingUI.ts';

/** Makes the views of things and takes them back. It keeps none in stock. */
export class ThingPool extends Component {
  static override readonly type = 'merge.ThingPool';
  thing!: Prefab;
  eff: Prefab | null = null;
  /** the layer over all boards, for what is in the air */
  hover!: Node;

  protected onLoad(): void {
    services.thingManager.poolUI = this;
  }
  protected onDestroy(): void {
    if (services.thingManager.poolUI === this) services.thingManager.poolUI = null;
  }

  get(): Node {
    const node = this.thing.build();
    services.innerProfiler.thingUICount++;
    const view = node.getComponent(ThingUI);
    if (view) Object.assign(view, { hoverLayer: this.hover, pool: this });
    return node;
  }
  put(node: Node): void {
    if (!node.isValid) return;
    node.destroy();
    services.innerProfiler.thingUICount--;
  }

  /** Gives a thing a view, which stands on the thing's cell at once. */
  bind(thing: Thing): void {
    this.get().getComponent(ThingUI)?.whenCreate(thing);
  }
}
