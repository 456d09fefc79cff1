/*
 * Maps the effect of a usage to the function that carries it out. The handler for using a thing
 * picks the function, passes it the call, the board and the usage's number, and merges what it
 * returns into the reply. The functions change the account or board directly; clearing the cell
 * and reporting the totals stay with the handler.
 */
import { ITEM_USAGE } from '../../src/net/schema/configEnums.ts';
import { BOARD_ID, PropertyType, UniPropActType, UniPropType } from '../../src/net/schema/enums.ts';
import type { UseGridThingsRsp } from '../../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../src/net/schema/messages.ts';
import type { Call } from '../Call.ts';
import { toSeconds } from '../days.ts';
import { drawMissing, drawPiece, givePiece } from '../jigsaw/picture.ts';
import { joinRoom } from '../memorial/ranks.ts';
import { pay } from '../wallet/pay.ts';
import { change } from '../wallet/wallet.ts';
import type { Board } from './BoardState.ts';
import { emptyCell } from './cells.ts';

/** What using a thing brings, and what the reply says of it beside the totals. */
type Use = (call: Call, board: Board, param: number) => DeepPartial<UseGridThingsRsp>;

const add =
  (type: PropertyType): Use =>
  ({ account }, _, param) => {
    change(account, type, param);
    return {};
  };

/**
 * An effect without an entry here is refused by the handler, and the thing stays in its cell.
 */
export const uses: Partial<Record<ITEM_USAGE, Use>> = {
  [ITEM_USAGE.ITEM_USAGE_GOLD_UP]: add(PropertyType.Gold),
  [ITEM_USAGE.ITEM_USAGE_POWER_UP]: add(PropertyType.Power),
  [ITEM_USAGE.ITEM_USAGE_DIAMOND_UP]: add(PropertyType.Diamond),

  [ITEM_USAGE.ITEM_USAGE_EXPAND_BAG]({ account }) {
    account.bag.push(emptyCell());
    return {};
  },

  [ITEM_USAGE.ITEM_USAGE_INFINITE_POWER]({ now }, board, seconds) {
    // Time still running is extended, not replaced. With 900 seconds, an end at 1500 seen at time
    // 1000 becomes 2400, while an end at 500 has passed and gives 1900.
    board.infinitePowerUntil = Math.max(toSeconds(now), board.infinitePowerUntil) + seconds;
    return { InfPowerUnix: board.infinitePowerUntil };
  },

  [ITEM_USAGE.ITEM_USAGE_JIGSAW_NORMAL]: ({ account, random }) => ({
    Rewards: givePiece(account, drawPiece(random)),
  }),
  [ITEM_USAGE.ITEM_USAGE_JIGSAW_SPECIAL]: ({ account, random }) => ({
    Rewards: givePiece(account, drawMissing(account, random)),
  }),

  // The usage's number serves twice: as the score paid to the memorial board and as the amount
  // passed to joinRoom.
  [ITEM_USAGE.ITEM_USAGE_SCORE_UP](call, _, Num) {
    const score = { Type: UniPropType.UniPropTypeAct, ID: UniPropActType.UniPropActTypeBoard1Score, Num };
    const { CurrProps } = pay(call.account, [{ ...score, BoardID: BOARD_ID.MEMORIAL }]);
    joinRoom(call, Num);
    return { CurrProps };
  },
};
