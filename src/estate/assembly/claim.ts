import { services } from '../../core/services.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import type { GetNewChapterRewardRsp } from '../../net/schema/gen/gamesrv.ts';

/** A chapter or a unit whose reward is taken once. */
interface Claimable {
  isRewardClaimed: boolean;
  isClaiming: boolean;
}
type Reply = Omit<GetNewChapterRewardRsp, 'Head'> & { Head?: GetNewChapterRewardRsp['Head'] };

/**
 * Takes a reward and shows it, also when the list has closed meanwhile. Gives the show, or null when there was none to
 * take.
 */
export async function claim(
  of: Claimable,
  ask: () => Promise<Reply | null>,
  failed: (reply: Reply | null) => void,
): Promise<{ shown: Promise<void> | undefined } | null> {
  if (of.isRewardClaimed || of.isClaiming) return null;
  of.isClaiming = true;
  const reply = await ask();
  of.isClaiming = false;
  if (!reply || isRefused(reply)) {
    failed(reply);
    return null;
  }
  of.isRewardClaimed = true;
  const { CurProperty, Thing, RewardProperty } = reply;
  services.dataManager.addGifts(Thing.flatMap(({ ID, Num }) => Array.from({ length: Num }, () => ({ Id: ID }))));
  return { shown: services.effectLayer?.playCommonRewardAnimation(RewardProperty, Thing, CurProperty) };
}
