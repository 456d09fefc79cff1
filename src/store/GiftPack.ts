import type { GiftPackInfo } from '../net/schema/gen/gamesrv.ts';
import type { GiftPackAttr } from './GiftPackAttr.ts';

/** A gift pack and how it stands with the player. */
export class GiftPack {
  info: GiftPackInfo | null = null;

  constructor(readonly attr: GiftPackAttr) {}

  get id(): number {
    return this.attr.id;
  }
  fromCS(info: GiftPackInfo): void {
    this.info = info;
  }
}
