import type { NewStep, thing } from '../../src/net/schema/gen/gamesrv.ts';
import { LOG_SOURCE } from '../../src/net/schema/transport.ts';

const written = (item: thing | undefined) =>
  item?.Id ? `<Item:<Id:${item.Id} Status:${item.Status} UniqueID:${item.UniqueID} > >` : '<Item:<> >';

/** A step for the server's log: what stood in its first cell before, and what stands in its second one now. */
export function stepLine(uid: string, step: NewStep, before: thing | undefined, after: thing | undefined): string {
  const { SyncType, FromGrid, ToGrid, Nonce } = step;
  const from = `FromType:${SyncType} FromGrid:${FromGrid} FromGridResult:${written(before)}`;
  const to = `ToType:${SyncType} ToGrid:${ToGrid} ToGridResult:${written(after)}`;
  return `${LOG_SOURCE}\t${JSON.stringify({ msg: `[${uid}] Sync Step === ${from} ${to} `, req: { Nonce } })}`;
}
