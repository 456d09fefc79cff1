import { Module } from '../../core/Module.ts';
import type { PromotionStatus } from '../../net/schema/gen/gamesrv.ts';

const COLORS = [0x66ff00, 0x00f1ff, 0xff426e, 0x058aff, 0xff11e6, 0xffc60a, 0xab2dff, 0x56ff9f, 0xff4d0c];

/** The jigsaw promotion. */
export class JigsawModule extends Module {
  readonly isOpen: boolean = false;
  /** 1003 and the time when the promotion began */
  readonly actId: string = '';
  /** the colour of each piece's number, 0xrrggbb */
  readonly id2ColorMap: ReadonlyMap<string, number> = new Map(COLORS.map((color, i) => [`${i + 1}`, color]));

  /** Asks the server how the picture stands. */
  async requestJigsawInfo(): Promise<void> {}

  async initPromotion(_promotion?: PromotionStatus): Promise<void> {}

  /** The player gave a friend a piece by the friends' list. */
  onInteractiveStorageModified(_piece: string): void {}

  /** What a merge drops for the jigsaw. */
  tryDropThing(): { isSuccess: boolean; thingId: number; status: number } {
    return { isSuccess: false, thingId: 0, status: 0 };
  }
}
