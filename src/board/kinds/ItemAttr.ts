import type { ITEM_USAGE } from '../../net/schema/configEnums.ts';

export interface ItemUse {
  readonly effects: ITEM_USAGE;
  /** seconds, an amount or a highest level, as the effect has it */
  readonly param: number;
  /** categories on which the item may not act */
  readonly limit: readonly number[];
}

/** What a tool or consumable does. */
export class ItemAttr {
  readonly use: ItemUse[] = [];

  constructor(readonly id: number) {}

  append(effects: ITEM_USAGE, param: number, limits: readonly { ID: number }[]): void {
    this.use.push({ effects, param, limit: limits.map(({ ID }) => ID) });
  }
  find(effects: ITEM_USAGE): ItemUse | undefined {
    return this.use.find((use) => use.effects === effects);
  }
}
