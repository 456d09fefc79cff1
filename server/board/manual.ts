import { CMD } from '../../src/net/schema/CMD.ts';
import { THING_STATUS, ThingManualUnlockStatus } from '../../src/net/schema/enums.ts';
import type { ManualItem } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import type { Call, Rules } from '../Call.ts';

const { Locked, Show, Unlocked } = ThingManualUnlockStatus;

/** Kinds that stand free are unlocked in the collection book; greyed ones and those in a bubble are only shown. */
function lookAround(account: Account): ManualItem[] {
  const news: ManualItem[] = [];
  for (const { cells } of Object.values(account.boards))
    for (const { Item } of cells) {
      if (!Item?.Id || Item.Status === THING_STATUS.LOCKED_2) continue;
      const Status = Item.Status === THING_STATUS.NORMAL ? Unlocked : Show;
      if (Status <= (account.manual[Item.Id] ?? Locked)) continue;
      account.manual[Item.Id] = Status;
      news.push({ ThingID: Item.Id, Status });
    }
  return news;
}

/** To be called after each change of a board, before the next hides what was there. */
export function discover(account: Account, push: Call['push']) {
  const ThingList = lookAround(account);
  if (ThingList.length) push(CMD.CMD_THING_MANUAL_UPDATE_NOTIFY, { ThingList });
}

export const manualRules: Rules = {
  [CMD.CMD_GET_THING_MANUAL_REQ]({ account }) {
    lookAround(account);
    return {
      ThingList: Object.entries(account.manual).map(([kind, Status]) => ({ ThingID: Number(kind), Status })),
    };
  },
};
