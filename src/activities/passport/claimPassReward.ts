import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { ClaimPassRewardReq } from '../../net/schema/gen/gamesrv.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';

/** Claims one reward or all of them, and shows what came. The state of the pass follows by itself. */
export async function claimPassReward(request: ClaimPassRewardReq): Promise<void> {
  const { effectLayer, eventMgr, networkManager, passportManager } = services;
  const reply = await passportManager.sendClaim(request);
  if (reply && !isRefused(reply)) {
    effectLayer?.playCommonRewardStandard(reply, request.IsClaimAll);
    if (reply.RewardProperty.length) eventMgr.emit(EVT.PROPERTY_GOING_TO_CHANGE);
    return;
  }
  reloadPossessions(); // it may have been paid
  if (!reply) networkManager.send(CMD.CMD_GET_PASS_INFO_REQ, {});
}
