import { Module } from '../core/Module.ts';

export interface CardData {
  /** copies held */
  count: number;
  isNew: boolean;
}

/** The card collection. */
export class CardCollectionModule extends Module {
  readonly cards = new Map<number, CardData>();
}
