import { Module } from '../../core/Module.ts';
import type { PromotionStatus } from '../../net/schema/gen/gamesrv.ts';

/** The jigsaw promotion. */
export class JigsawModule extends Module {
  readonly isOpen: boolean = false;

  /** Asks the server how the picture stands. */
  async requestJigsawInfo(): Promise<void> {}

  async initPromotion(_promotion?: PromotionStatus): Promise<void> {}

  /** What a merge drops for the jigsaw. */
  tryDropThing(): { isSuccess: boolean; thingId: number; status: number } {
    return { isSuccess: false, thingId: 0, status: 0 };
  }
}
