/** The pass orders of one day. */
export class PassportOrderChainAttr {
  orders: number[] = [];

  constructor(readonly day: number) {}
}
