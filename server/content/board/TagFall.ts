import type { Rows } from '../Rows.ts';

/** How much more or less merges drop for the players of a tag, in ten-thousandths. */
export const TagFall: Rows<'TagFall'> = [{ Tag: 30001, FallPercentEx: 10_000 }];
