import { Sprite } from '../../engine/Sprite.ts';
import type { ActBoardRoomRankInfo } from '../../net/schema/gen/gamesrv.ts';
import type { ImageLoader } from '../../ui/ImageLoader.ts';
import { headOf } from '../../ui/widgets/avatar.ts';
import type { ActBoardRankItem } from './ActBoardRankItem.ts';

/** Draws a player's picture into a row, or without a row nowhere. */
export function showAvatar(
  loader: ImageLoader,
  row: ActBoardRankItem | null,
  entry: ActBoardRoomRankInfo | null,
): void {
  const head = headOf(entry?.name ?? '');
  loader.defaultSpriteFrame = head;
  loader.url = entry?.avatar ?? '';
  if (row) row.slsAvatar.spriteFrame = head; // the row may still show another's until the picture is there
  loader.render = row?.slsAvatar.node.getComponent(Sprite) ?? null;
}
