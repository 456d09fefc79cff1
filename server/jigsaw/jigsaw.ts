import { CMD } from '../../src/net/schema/CMD.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import type { Call } from '../Call.ts';
import { jigsawTerms, pictureBox } from '../content/activities/jigsaw.ts';
import { opensAt } from '../content/opensAt.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay } from '../wallet/pay.ts';
import { exchange } from './exchange.ts';
import {
  fillDrops,
  heldPieces,
  isFinished,
  isUnlocked,
  type JigsawState,
  JOKER,
  PIECES,
  type Picture,
  pictureOf,
  takePiece,
} from './picture.ts';

const PROMOTION = 1003;

/** The picture that the player can work at now. */
export function openPicture(call: Call): Picture {
  const picture = pictureOf(call);
  if (!picture || !isUnlocked(call.account)) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
  return picture;
}

const flags = (ids: readonly number[]) => Object.fromEntries(ids.map((id) => [id, true]));
const counts = (account: Account) => {
  const { [JOKER]: JokerCount = 0, ...Pieces } = heldPieces(account);
  return { Pieces, JokerCount };
};
/** the client numbers the joker after the pieces */
const recordOf = (piece: number) => (piece === JOKER ? PIECES.length + 1 : piece);

export const jigsaw: ServerFeature<JigsawState> = {
  newState: () => ({ picture: null, jigsawCleared: false }),
  rules: {
    [CMD.CMD_GET_PROMOTION_STATUS_REQ](call) {
      const run = call.runOf('jigsaw');
      if (!run) return {};
      return {
        PromotionList: [
          { PromotionId: PROMOTION, Open: run.end * 1000 > call.now, StartTime: run.start, EndTime: run.end },
        ],
      };
    },

    [CMD.CMD_GET_JIGSAW_INFO_REQ](call) {
      const { account, random } = call;
      const picture = pictureOf(call);
      const LastActCleared = account.jigsawCleared;
      if (!picture) return { LastActCleared };
      const isOpen = isUnlocked(account);
      if (isOpen) fillDrops(picture, random);
      const { placed, locked, fresh, drops, today, run } = picture;
      return {
        IsOpen: isOpen,
        LastActCleared,
        CompleteReward: pictureBox,
        PiecesRecv: today.received,
        PieceSent: today.sent,
        CompletedTimes: today.completed,
        DropSequence: drops.map((ThingID) => ({ ThingID })),
        Config: {
          EndTimeUnix: run.end,
          UnlockStar: opensAt.jigsaw,
          MaxDailyReq: jigsawTerms.requestsADay,
          MaxDailyRecv: jigsawTerms.receivedADay,
          MaxDailySend: jigsawTerms.sentADay,
          MaxDailyComplete: jigsawTerms.picturesADay,
        },
        JigsawStatus: flags(placed),
        PieceLock: locked,
        PieceNew: flags(fresh.map(recordOf)),
        ...counts(account),
      };
    },

    [CMD.CMD_USE_JIGSAW_PIECE_REQ](call, { Piece, UseJoker }) {
      const { account } = call;
      const { placed, locked } = openPicture(call);
      const used = UseJoker ? JOKER : Piece;
      if (!PIECES.some((piece) => piece === Piece) || placed.includes(Piece))
        throw new Refusal(errcode.ERR_BAD_REQUEST);
      if (!heldPieces(account)[used]) throw new Refusal(errcode.ERR_FRAGMENT_NOT_ENOUGH);
      takePiece(account, used);
      if (locked[used]) locked[used]--; // the others may still go to friends
      placed.push(Piece);
      return {};
    },

    [CMD.CMD_COMPLETE_JIGSAW_REQ](call) {
      const picture = openPicture(call);
      if (!isFinished(picture)) throw new Refusal(errcode.ERR_JIGSAW_NOT_COMPLETED);
      picture.today.completed++;
      picture.placed = [];
      return pay(call.account, pictureBox);
    },

    [CMD.CMD_REPORT_JIGSAW_OPENED_REQ](call) {
      const picture = pictureOf(call);
      if (picture) picture.fresh = [];
      return {};
    },

    [CMD.CMD_SEND_FRAGMENT_REQ](call, request) {
      exchange(call, openPicture(call), request);
      return counts(call.account);
    },
  },
};
