import type { Node, NodeProps } from '../engine/Node.ts';
import { make, node } from '../engine/prefab.ts';
import { Sprite } from '../engine/Sprite.ts';
import type { Part } from './people.gen.ts';

/** The nodes of a drawn figure, as its clips and skins expect them. */
export function figureParts(parts: readonly Part[]): Node[] {
  const made = new Map<string, Node>();
  const top: Node[] = [];
  for (const { name, on, picture, ...place } of parts) {
    const part = node(name, place as NodeProps, picture === undefined ? [] : [make(Sprite, { frame: picture })]);
    const parent = made.get(on);
    if (parent) parent.add(part);
    else top.push(part);
    made.set(on ? `${on}/${name}` : name, part);
  }
  return top;
}
