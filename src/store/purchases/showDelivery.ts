import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { UniPropActType, UniPropType } from '../../net/schema/enums.ts';
import { type PayResult, type PayResultNotify, UniProp } from '../../net/schema/gen/gamesrv.ts';

// Each ends when the player has closed the reward panel.

/** Shows what an order brought, as the server tells when it is asked. */
export async function showDelivery({ PID, Props, CurProperty }: PayResult, isLate: boolean): Promise<void> {
  const totals = CurProperty.map(({ Type, Num }) =>
    UniProp.fromPartial({ Type: UniPropType.UniPropTypeProperty, ID: Type, Num }),
  );
  const closed = isShownByItsFeature(PID) && !isLate ? take(totals) : play(Props, totals);
  // the gift queue may have been loaded since the server put things into it
  services.storeModule.sendGetCachedThing();
  await closed;
}

/** The same for an order of which the server tells by itself. */
export async function showPushed(push: PayResultNotify): Promise<void> {
  const { PID, Props, Curr } = push;
  const isTicket = ({ Type, ID }: UniProp) =>
    Type === UniPropType.UniPropTypeAct && ID === UniPropActType.UniPropActTypeBingoTicket;
  if (isShownByItsFeature(PID)) {
    take(Curr);
    services.storeModule.sendGetCachedThing();
  } else if (Props.some(isTicket) && services.popupManager?.isPopupExists(PopupId.BINGO))
    services.eventMgr.emit(EVT.BINGO_COMMON_REWARD_BY_RMB, push);
  else await play(Props, Curr);
}

const isShownByItsFeature = (pack: number) => services.selfShownPacks.some((packs) => packs().includes(pack));
const take = (totals: readonly UniProp[]) => services.dataManager.changePropertyByUniProps(totals);
/** A pack that only opens something, such as the growth fund, brings nothing to show. */
const play = (props: readonly UniProp[], totals: readonly UniProp[]) =>
  props.length ? services.effectLayer?.playCommonReward(props, totals) : take(totals);
