import { Singleton } from '../core/Singleton.ts';
import type { ManualItem } from '../net/schema/gen/gamesrv.ts';

/** The collection book. */
export class BookLayerModule extends Singleton<BookLayerModule>() {
  /** the kinds of the chain that it shows */
  private readonly things: number[] = [];

  init(): void {}
  /** Opens at a kind, perhaps with a way to the shop. */
  reInitialize(_kindId: number, _canShop: boolean): void {}
  getThings(): readonly number[] {
    return this.things;
  }
  findThingInBookThing(_kindId: number): ManualItem | undefined {
    return undefined;
  }
  setBookThing(_entries: readonly ManualItem[]): void {}
}
