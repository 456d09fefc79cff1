import { ITEM_USAGE } from '../../src/net/schema/configEnums.ts';
import { JigsawPieceType, PropertyType, UniPropActType, UniPropType } from '../../src/net/schema/enums.ts';
import type { UseGridThingsRsp } from '../../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../src/net/schema/messages.ts';
import type { Call } from '../Call.ts';
import { change } from '../wallet/wallet.ts';
import type { Board } from './BoardState.ts';
import { emptyCell } from './cells.ts';

/** What using a thing brings, and what the reply says of it beside the totals. */
type Use = (call: Call, board: Board, param: number) => DeepPartial<UseGridThingsRsp>;

const pay =
  (type: PropertyType): Use =>
  ({ account }, _, param) => {
    change(account, type, param);
    return {};
  };

const givePiece = (ID: number) => ({ Rewards: [{ Type: UniPropType.UniPropTypeJigsaw, ID, Num: 1 }] });

export const uses: Partial<Record<ITEM_USAGE, Use>> = {
  [ITEM_USAGE.ITEM_USAGE_GOLD_UP]: pay(PropertyType.Gold),
  [ITEM_USAGE.ITEM_USAGE_POWER_UP]: pay(PropertyType.Power),
  [ITEM_USAGE.ITEM_USAGE_DIAMOND_UP]: pay(PropertyType.Diamond),

  [ITEM_USAGE.ITEM_USAGE_EXPAND_BAG]({ account }) {
    account.bag.push(emptyCell());
    return {};
  },

  [ITEM_USAGE.ITEM_USAGE_INFINITE_POWER]({ now }, board, seconds) {
    board.infinitePowerUntil = Math.max(Math.floor(now / 1000), board.infinitePowerUntil) + seconds;
    return { InfPowerUnix: board.infinitePowerUntil };
  },

  [ITEM_USAGE.ITEM_USAGE_JIGSAW_NORMAL]: ({ random }) =>
    givePiece(1 + Math.floor(random() * JigsawPieceType.JigSawPieceType9)),
  [ITEM_USAGE.ITEM_USAGE_JIGSAW_SPECIAL]: () => givePiece(JigsawPieceType.JigSawPieceTypeJoker),

  [ITEM_USAGE.ITEM_USAGE_SCORE_UP](_, board, points) {
    board.score += points;
    const ID = UniPropActType.UniPropActTypeBoard1Score;
    return { CurrProps: [{ Type: UniPropType.UniPropTypeAct, ID, Num: board.score }] };
  },
};
