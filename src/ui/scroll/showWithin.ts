import type { Node } from '../../engine/Node.ts';

/** Shows what a node holds only while the node overlaps a band. */
export function showWithin({ box, children }: Node, top: number, bottom: number): void {
  children[0]!.active = box.y + box.height >= bottom && box.y <= top;
}
