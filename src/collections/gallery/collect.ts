/*
 * Books the currency of a claim and plays its flight to the counter. propertyUI is told to await
 * the icons before the amounts are booked, and the update event and the request for the current
 * properties come after the flight.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import type { Node } from '../../engine/Node.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { PropertyType } from '../../net/schema/enums.ts';
import type { GalleryClaimRewardRsp } from '../../net/schema/gen/gamesrv.ts';

const ICONS = 10;
/** seconds */
const FLIGHT = 2;

/** Lets the currency that a claim brought fly to its counter; ends when it has landed there. */
export async function collect(
  { CurrProps, RewardProps }: GalleryClaimRewardRsp,
  from: Node,
  type: PropertyType,
): Promise<void> {
  // Without a propertyUI nothing flies, but the amounts are still booked and the event still goes
  // out.
  const { dataManager, eventMgr, networkManager, propertyUI } = services;
  propertyUI?.awaitIcons(type);
  dataManager.receiveUserPropChanged(CurrProps, RewardProps);
  propertyUI?.initPropertyAni(ICONS, from, type);
  // Waits by the clock, not for the animation itself, so FLIGHT must be long enough for the icons
  // to land.
  await TCContext.waitSeconds(FLIGHT);
  propertyUI?.playCallBackAni(type);
  eventMgr.emit(EVT.AFTER_GALLERY_UPDATED);
  networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
}
