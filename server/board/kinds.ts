import { ITEM_USAGE } from '../../src/net/schema/configEnums.ts';
import { THING_STATUS } from '../../src/net/schema/enums.ts';
import type { Grid, thing } from '../../src/net/schema/gen/gamesrv.ts';
import { crystalBall } from '../content/activities/memorial.ts';
import { content } from '../content/content.ts';
import { findRow } from '../content/findRow.ts';
import { findCargo, headOf, type Side } from './products.ts';

// Clients play on their own and tell what came of it. What a thing holds and how long it waits is theirs to say, but of
// which kind it is must follow from what stood there, or anybody could make whatever he likes.

/** what a burst bubble leaves behind */
const BURST_BUBBLE = 522;

export type Kinds = readonly (number | undefined)[];

const kindAt = (category: number, level: number) =>
  content.Thing.find((row) => row.Category === category && row.Level === level)?.ID;

/** What two things of a kind become: the next level, or the first of the category in which theirs goes on. */
export function mergeResult(kind: number): number | undefined {
  const { Category, Level } = findRow('Thing', kind)!;
  const goesOn = content.Category.find((row) => row.Category === Category)?.Change;
  return kindAt(Category!, Level! + 1) ?? (goesOn ? kindAt(goesOn, 1) : undefined);
}

/** What merging two of a kind may drop; an entry without a kind stands for what the merge made. */
export const dropsOf = (kind: number): Kinds =>
  findRow('MergeFall', kind)?.Thing?.map(({ ID }) => ID || mergeResult(kind)) ?? [];

/** What a producer may bring: also what was drawn for it before its kind changed its products. */
export const productsOf = (producer: Grid, side: Side): Kinds => [
  ...(findCargo(producer.Item!.Id, side)?.Produce?.map(({ ID }) => ID) ?? []),
  headOf(producer, side),
];

/** What a thing is, and what becomes of it by itself: opened, run out or burst. */
export const becomes = ({ Id, Status }: thing): Kinds => [
  Id,
  findRow('Unlock', Id)?.Turnto,
  findRow('Generalprod', Id)?.Turnto,
  Status === THING_STATUS.BUBBLE ? BURST_BUBBLE : undefined,
];

/** What a thing is, or was to be, after it took one that it asked for. */
export const filledKinds = (kind: number): Kinds => (kind === crystalBall.id ? [kind, crystalBall.becomes] : []);

/** Whether a tool does this to things of a kind. */
export function isToolFor(tool: number, effect: ITEM_USAGE, kind: number): boolean {
  const [use] = findRow('Item', tool)?.Usage ?? [];
  const { Category, Level } = findRow('Thing', kind)!;
  if (use?.Effects !== effect || use.Limit?.some(({ ID }) => ID === Category)) return false;
  const hasTop = effect === ITEM_USAGE.ITEM_USAGE_SPLIT || effect === ITEM_USAGE.ITEM_USAGE_COPY_THING;
  return !hasTop || Level! <= use.Param!;
}

/** One level less. */
export function partOf(kind: number): number | undefined {
  const { Category, Level } = findRow('Thing', kind)!;
  return kindAt(Category!, Level! - 1);
}
