import { logger } from '../core/Logger.ts';
import { Singleton } from '../core/Singleton.ts';
import { platform, type Timer } from '../engine/platform.ts';
import type { BonusModule } from '../store/offers/BonusModule.ts';
import type { LightTips } from '../ui/tips/LightTips.ts';
import { GameManager } from './GameManager.ts';

/** a raised blocker is lowered by itself after this */
const LONGEST_MS = 10_000;

/** What everybody may need of the game scene, whether it has loaded or not. */
export class Gm extends Singleton<Gm>() {
  private release: Timer | null = null;

  get lightTips(): LightTips | undefined {
    return GameManager.Instance?.lightTips;
  }
  get bonusModule(): BonusModule | undefined {
    return GameManager.Instance?.bonusModule;
  }

  /** Keeps all touches from what lies below, or lets them through again. */
  blockInput(flag: boolean): void {
    logger.debug('block active', flag);
    const blocker = GameManager.Instance?.blockInput;
    if (!blocker) return;
    blocker.active = flag;
    this.release?.cancel();
    this.release = flag ? platform.after(LONGEST_MS, () => blocker.active && this.blockInput(false)) : null;
  }
}
