import type { Feature } from '../Feature.ts';

export interface PurchaseState {
  /** how often each pack was bought and when last, in milliseconds, by pack id */
  packsBought: Record<number, { count: number; last: number }>;
}

export const purchases: Feature<PurchaseState> = {
  rules: {},
  newState: () => ({ packsBought: {} }),
};
