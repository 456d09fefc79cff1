import type { Node } from '../../engine/Node.ts';

export default function sample(root: Node): void {
  for (const indicator of root.children) indicator.active = true;
}
