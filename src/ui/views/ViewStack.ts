import { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';

/** Nodes that are shown together under one name; a place may be empty. */
export interface ViewStackState {
  name: string;
  nodes: readonly (Node | null)[];
}

/** Shows one of several sets of nodes. */
export class ViewStack extends Component {
  static override readonly type = 'tc.ViewStack';
  viewStacks: readonly ViewStackState[] = [];
  private current = '';

  get currentViewStack(): string {
    return this.current;
  }
  set currentViewStack(name: string) {
    this.current = name;
    this.refreshState();
  }
  protected onLoad() {
    this.refreshState();
  }

  /** A node that stands in two sets follows the later one. */
  refreshState(): void {
    for (const { name, nodes } of this.viewStacks)
      for (const node of nodes) if (node) node.active = name === this.current;
  }
}
