import { Singleton } from '../core/Singleton.ts';
import type { ChapterCompletedRsp } from '../net/schema/gen/gamesrv.ts';
import type { GiftPack } from './GiftPack.ts';

/** The gift packs by id. */
export class GiftPackManager extends Singleton<GiftPackManager>() {
  private readonly packs = new Map<number, GiftPack>();

  set(id: number, pack: GiftPack): void {
    this.packs.set(id, pack);
  }
  get(id: number): GiftPack | undefined {
    return this.packs.get(id);
  }
  refreshPacks(_reply: ChapterCompletedRsp): void {}
}
