import { PopupId } from '../core/PopupId.ts';
import { services } from '../core/services.ts';
import type { StorePop } from '../store/mall/StorePop.ts';

/** Leads to a section of the store, also from a hint above the open store. */
export function openStore(index: number): void {
  const { popupManager } = services;
  const open = popupManager?.getExistsPopup(PopupId.STORE)?.popup as StorePop | null | undefined;
  if (open) open.scrollTo(index);
  else popupManager?.open(PopupId.STORE, { data: { index } });
}
