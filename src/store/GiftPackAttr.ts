import type { Tables } from '../net/schema/tables.ts';

/** What a gift pack holds and costs. */
export class GiftPackAttr {
  constructor(readonly cfg: Tables['GiftPack']) {}

  get id(): number {
    return this.cfg.ID;
  }
}
