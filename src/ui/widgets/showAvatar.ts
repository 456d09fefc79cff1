import { Sprite } from '../../engine/Sprite.ts';
import type { ImageLoader } from '../pictures/ImageLoader.ts';
import type { SizeLimitedScaler } from '../SizeLimitedScaler.ts';
import { headOf } from './avatar.ts';

/** Draws a player's picture into the head of a row, or without a row nowhere. */
export function showAvatar(
  loader: ImageLoader,
  head: SizeLimitedScaler | null | undefined,
  player: { readonly name: string; readonly avatar: string } | null,
): void {
  const standIn = headOf(player?.name ?? '');
  loader.defaultSpriteFrame = standIn;
  loader.url = player?.avatar ?? '';
  if (head) head.spriteFrame = standIn; // the row may still show another's until the picture is there
  loader.render = head?.node.getComponent(Sprite) ?? null;
}
