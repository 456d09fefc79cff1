/** What a fillable producer was given and still needs; all are kind ids. */
export class FillChanger {
  /** the bundles still to come */
  curFillSequence: { Things: number[] }[] = [];
  /** what the current bundle asks for, in order */
  curNeedFill: number[] = [];
  curFilled: number[] = [];

  get next(): number | undefined {
    return this.curNeedFill[this.curFilled.length];
  }
}
