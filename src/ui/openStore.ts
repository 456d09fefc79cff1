import { PopupId } from '../core/PopupId.ts';
import { services } from '../core/services.ts';
import type { StorePop } from '../store/mall/StorePop.ts';

/** where the store opens; the numbers are those that its openers send */
export const StorePlace = { TOP: 1, SUPPLY: 2, GOLD: 3, DIAMONDS: 4, TICKETS: 7, CARD_BOXES: 8 } as const;

/** Leads to a section of the store, also from a hint above the open store. */
export function openStore(index: number): void {
  const { popupManager } = services;
  const open = popupManager?.getExistsPopup(PopupId.STORE)?.popup as StorePop | null | undefined;
  if (open) open.scrollTo(index);
  else popupManager?.open(PopupId.STORE, { data: { index } });
}
