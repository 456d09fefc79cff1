import type { JigsawModule } from '../activities/jigsaw/JigsawModule.ts';
import { instances } from '../core/Singleton.ts';
import type { MailModule } from '../social/MailModule.ts';
import type { BonusModule } from '../store/BonusModule.ts';
import type { ShopModule } from '../store/ShopModule.ts';
import type { LightTips } from '../ui/LightTips.ts';

/** The root of the game scene. */
export interface GameManager {
  readonly bonusModule: BonusModule;
  readonly mailModule: MailModule;
  readonly jigsawModule: JigsawModule;
  readonly shopModule: ShopModule;
  readonly lightTips: LightTips;
  /** Keeps all touches away, for 10 seconds at most. */
  blockInput(isBlocked: boolean): void;
}

export const GameManager = {
  /** none until the game scene has loaded */
  get Instance(): GameManager | null {
    return (instances.get(GameManager) as GameManager | undefined) ?? null;
  },
};
