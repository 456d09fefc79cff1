import { Module } from '../core/Module.ts';
import type { UniProp } from '../net/schema/gen/gamesrv.ts';
import type { Tables } from '../net/schema/tables.ts';
import type { CardBoxReward } from '../wallet/rewards/boxes.ts';

export interface CardData {
  /** copies held */
  count: number;
  isNew: boolean;
}

/** The card collection. */
export class CardCollectionModule extends Module {
  readonly cards = new Map<number, CardData>();
  /** what each card box may hold, by its id */
  readonly cardBoxInfo = new Map<number, Tables['CardWeightShow']>();

  /** Opens boxes one after another; ends when the last is done. */
  async playCardBox(_boxes: readonly CardBoxReward[], _totals: readonly UniProp[]): Promise<void> {}
}
