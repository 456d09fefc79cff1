import { Singleton } from '../core/Singleton.ts';
import type { Node } from '../engine/Node.ts';
import type { Prefab } from '../engine/prefab.ts';

/** The opening film. */
export class CGCtrl extends Singleton<CGCtrl>() {
  /** from the entry scene; none when it couldn't be loaded */
  prefab: Prefab | null = null;

  play(layer: Node): void {
    if (this.prefab) layer.add(this.prefab.build());
  }
}
