import type { UniProp } from '../net/schema/gen/config.ts';

/** One thing that an order asks for. */
export class OrderDetail {
  constructor(
    readonly id: number,
    readonly count: number,
  ) {}
}

/** What an order asks for and pays. */
export class OrderAttr {
  readonly orders: OrderDetail[] = [];

  constructor(
    readonly id: number,
    readonly rewards: readonly UniProp[],
    readonly passScore: number,
  ) {}
}
