import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';

/** Shows one cell for each entry of a list; cells are made when they are missing, and wait hidden when there are too many. */
export function showCells<T>(
  holder: Node,
  template: Prefab,
  list: readonly T[],
  fill: (cell: Node, entry: T) => void,
): void {
  while (holder.children.length < list.length) holder.add(template.build());
  for (const [i, cell] of holder.children.entries()) {
    cell.active = i < list.length;
    if (cell.active) fill(cell, list[i]!);
  }
}

/** A list scrolls from its start when it is longer than its view, and else rests in the middle. */
export function scrollIf(isLong: boolean, scroll: ScrollView): void {
  scroll.enabled = isLong;
  if (isLong) scroll.scrollToOffset({ x: 0 });
  else {
    scroll.stop();
    scroll.content.x = 0;
  }
}

/** Puts the cells into rows, which are as a block in the middle of their holder; it takes their height. */
export function placeInRows(holder: Node, perRow: number, width: number, height: number): void {
  const shown = holder.children.filter(({ active }) => active);
  const columns = Math.min(perRow, Math.max(1, shown.length));
  holder.height = Math.ceil(shown.length / perRow) * height;
  const top = holder.rect.y + holder.height;
  for (const [i, cell] of shown.entries()) {
    cell.x = ((i % perRow) - (columns - 1) / 2) * width;
    cell.y = top - (Math.floor(i / perRow) + 0.5) * height;
  }
}
