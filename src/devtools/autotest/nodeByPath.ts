import type { Node } from '../../engine/Node.ts';

/**
 * Finds a node below another by names with slashes between them. "row[2]" is the third child of that name; of several
 * with a plain name, the first counts that has the rest of the path below it.
 */
export function nodeByPath(root: Node, path: string): Node | null {
  const [first, ...rest] = path.split('/');
  const top = root.children.find(({ name }) => name === first);
  return top ? follow(top, rest) : null;
}

function follow(node: Node, [segment, ...rest]: string[]): Node | null {
  if (segment === undefined) return node;
  const [, name = segment, index] = /^([^[\]]*)\[(\d*)[^\]]*\]$/.exec(segment) ?? [];
  const named = node.children.filter((child) => child.name === name);
  for (const [i, child] of named.entries()) {
    const end = index === undefined || i === Number.parseInt(index, 10) ? follow(child, rest) : null;
    if (end) return end;
  }
  return null;
}
