import { Layout } from '../../engine/ui/Layout.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';

/**
 * Draws only those rows of a long list that can be seen: the first child of each other one hides. Tells the numbers of
 * the rows that show.
 * @param height of a row, which stands around its place
 */
export function cullRows(scroll: ScrollView, height: number): number[] {
  const top = -scroll.offset.y;
  const bottom = top - scroll.node.height;
  const shown: number[] = [];
  const lines = scroll.content.find('lines') ?? scroll.content;
  lines.getComponent(Layout)?.apply(); // new rows have no places yet
  for (const [i, row] of lines.children.entries()) {
    const isSeen = row.active && row.y - height / 2 <= top && row.y + height * 0.75 >= bottom;
    if (row.children[0]) row.children[0].active = isSeen;
    if (isSeen) shown.push(i);
  }
  return shown;
}
