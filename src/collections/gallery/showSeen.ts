import type { Node } from '../../engine/Node.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { showWithin } from '../../ui/scroll/showWithin.ts';

/** Draws only those lines that can be seen, however deep they stand in what is scrolled. */
export function showSeen({ content, offset }: ScrollView, lines: readonly Node[]): void {
  const bottom = -offset.y - content.parent!.height;
  for (const line of lines) {
    let y = 0;
    for (let around = line.parent!; around !== content; around = around.parent!) y += around.y;
    showWithin(line, -offset.y - y, bottom - y);
  }
}
