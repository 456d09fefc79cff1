/** The packs of one category that the server offers one after the other. */
export class CategoryGiftPack {
  /** which of them it offers now, -1 for none */
  curIndex = -1;

  constructor(readonly packIDs: readonly number[]) {}

  getCur(): number | undefined {
    return this.packIDs[this.curIndex];
  }
}
