/*
 * Sorts the given players by stars, makes a row for each and hangs the rows into a masked,
 * scrollable list of the given size. The list's content is handed to ScrollView, which moves it,
 * and placed under the mask.
 */
import { Mask } from '../../engine/Mask.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { playerRow } from '../../social/ranks/rankParts.ts';
import { headOf } from '../../ui/widgets/avatar.ts';

/** Friends by their stars. */
export function friendsRanking(
  size: readonly [width: number, height: number],
  friends: readonly { name: string; star: number; isOwn?: boolean }[],
): Node {
  // toSorted leaves the caller's array as it was, and players with equal stars keep their given
  // order.
  const rows = friends
    .toSorted((a, b) => b.star - a.star)
    .map(({ name, star, isOwn }, i) => {
      const row = playerRow(name, isOwn);
      // The frames repeat after eight: the ninth row has i = 8 and gets 1 + 0 = 1, like the first.
      row.setData({ rank: i + 1, star, name, avatar: '', avatarframe: 1 + (i % 8) });
      row.spAvatar.spriteFrame = headOf(name);
      return row.node;
    });
  // Anchored by its top edge at half the height, for example y = 300 for 600, so it grows
  // downwards from height 0 as Layout adds up the rows.
  const content = node('content', { y: size[1] / 2, size: [size[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 6, grows: true, padding: { left: 0, right: 0, top: 8, bottom: 8 } }),
    ...rows,
  ]);
  return node('friends', { size }, [make(ScrollView, { content }), node('view', { size }, [make(Mask), content])]);
}
