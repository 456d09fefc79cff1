/*
 * Offers two ways past a missing video and hands the choice back through the callbacks in its
 * param. `onInit` fills in the price and ticket count and enables both buttons; either tap first
 * goes through `end`, which disables them and closes the popup, and then acts.
 */
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { openStore, StorePlace } from '../../ui/openStore.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';

export interface NoAdvertParam {
  /** diamonds */
  cost: number;
  /** called with true */
  callbackBuy?(useDiamonds: boolean): unknown;
  /**
   * Called only if the player holds a ticket at the moment of the tap.
   */
  callbackSkip?(): void;
}

/** No video has loaded: the player may pay with diamonds or use a ticket. */
export class NoAdvertPop extends BasePop {
  static override readonly type = 'pop.NoAdvertPop';
  buy!: Button;
  buyCount!: Label;
  ticket!: Button;
  ticketNum!: Label;
  buyBtnHelper!: ButtonHelperCanGray;
  ticketBtnHelper!: ButtonHelperCanGray;
  private param: NoAdvertParam = { cost: 0 };

  protected override onLoad(): void {
    super.onLoad();
    this.buy.node.on('click', this.payDiamonds, this);
    this.ticket.node.on('click', this.useTicket, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.param = (data?.param as NoAdvertParam | undefined) ?? { cost: 0 };
    // `end` left both disabled, so a popup that is opened again needs them switched back on.
    this.buyBtnHelper.setInteractable(true);
    this.ticketBtnHelper.setInteractable(true);
    this.buyCount.text = `${this.param.cost}`;
    this.ticketNum.text = `${services.dataManager.property.adTicket}`;
  }

  /** A second tap while it closes must not pay again. */
  private end(): void {
    this.buyBtnHelper.setInteractable(false);
    this.ticketBtnHelper.setInteractable(false);
    this.close();
  }
  private payDiamonds(): void {
    const { cost, callbackBuy } = this.param;
    this.end();
    // The purchase is left to `checkCanBuy`, which gets the callback instead of it being called
    // here.
    services.storeModule.checkCanBuy(PropertyType.Diamond, cost, () => callbackBuy?.(true));
  }
  private useTicket(): void {
    this.end();
    // Reads the count anew, since the number on show dates from opening; with no ticket left, the
    // store opens at the tickets.
    if (services.dataManager.property.adTicket > 0) this.param.callbackSkip?.();
    else openStore(StorePlace.TICKETS);
  }
}
