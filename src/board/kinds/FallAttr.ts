import type { THING_STATUS } from '../../net/schema/configEnums.ts';

/** One thing that a merge may drop. */
export class FallAttr {
  /** the upper end of this entry's share of 0 to 1 */
  rate = 0;

  /** id 0 stands for the kind that the merge made */
  constructor(
    readonly id: number,
    readonly status: THING_STATUS,
  ) {}
}
