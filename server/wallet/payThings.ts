import { CMD } from '../../src/net/schema/CMD.ts';
import { BOARD_ID } from '../../src/net/schema/enums.ts';
import { boardOf } from '../board/boards.ts';
import type { Call } from '../Call.ts';
import { thing } from '../content/rewards.ts';
import { pay } from './pay.ts';

/** Pays things that the reply doesn't name in a way that the client queues. It is told of them by a push of their own. */
export function payThings({ account, push }: Pick<Call, 'account' | 'push'>, things: number[]) {
  if (!things.length) return;
  pay(
    account,
    things.map((ID) => thing(ID)),
  );
  const CurrentCacheThings = boardOf(account, BOARD_ID.MAIN).gifts;
  push(CMD.CMD_CACHED_THING_CHANGE_NOTIFY, { Added: things, CurrentCacheThings });
}
