import { services } from '../../core/services.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';

interface Claim {
  levels?: readonly number[] | 'all';
  /** 0 for the free one */
  tracks?: readonly number[];
  boxes?: readonly number[];
}

/** Claims rewards of the makeup pass, and shows what came; tells whether anything did. The pass's state follows by itself. */
export async function claimMakeupReward({ levels = [], tracks = [], boxes = [] }: Claim): Promise<boolean> {
  const { effectLayer, moduleManager } = services;
  const { actMakeupBoardModule: module } = moduleManager;
  const Levels = levels === 'all' ? Array.from({ length: module.curLevel }, (_, level) => level) : [...levels];
  const reply = await module.sendClaim({
    Levels,
    ClaimFree: tracks.includes(0),
    ClaimPaid1: tracks.includes(1),
    ClaimPaid2: tracks.includes(2),
    ClaimExtra1: boxes.includes(0),
    ClaimExtra2: boxes.includes(1),
  });
  if (reply && !isRefused(reply)) {
    await effectLayer?.playCommonRewardCS(reply);
    return true;
  }
  reloadPossessions(); // it may have been paid
  if (!reply) module.loadSummary();
  return false;
}
