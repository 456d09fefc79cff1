import { textOrKey } from '../../core/tables/tableText.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import type { Row } from '../../net/schema/tables.ts';
import type { ThingClass } from './ThingClass.ts';

/** Categories that are complete together, which brings stars. */
export class ThingClassGroup {
  readonly id: number;
  readonly board: BOARD_ID;
  /** the kind whose picture stands for it */
  readonly icon: number;
  readonly star: number;
  readonly total: number;
  /** how many of its things were collected at the last count */
  cur = 0;
  /** its stars are claimed */
  got = false;

  constructor(
    private readonly row: Row<'Gallery'>,
    readonly classes: readonly ThingClass[],
  ) {
    this.id = row.ID;
    this.board = row.BoardID;
    this.icon = row.IconID;
    this.star = row.CollectReward?.Num ?? 0;
    this.total = classes.reduce((sum, { gThings }) => sum + gThings.length, 0);
  }

  get name(): string {
    return textOrKey(this.row.Name);
  }
  get isComplete(): boolean {
    return this.cur === this.total;
  }
  get hasReward(): boolean {
    return this.isComplete && !this.got;
  }
  get hasClassReward(): boolean {
    return this.classes.some(({ hasReward }) => hasReward);
  }
  count(): void {
    this.cur = this.classes.reduce((sum, { getHas }) => sum + getHas, 0);
  }
}
