import { errcode } from '../../src/net/schema/errcode.ts';
import type { SendFragmentReq } from '../../src/net/schema/gen/gamesrv.ts';
import type { Call } from '../Call.ts';
import { jigsawTerms } from '../content/activities/jigsaw.ts';
import { Refusal } from '../Refusal.ts';
import { givePiece, heldPieces, isUnlocked, type Picture, pictureOf, takePiece } from './picture.ts';

/** exchanges that are remembered */
const KEPT = 50;

/** The player gives a piece to a friend: to the one whose link he followed, or by the list of his friends. */
export function exchange(call: Call, picture: Picture, { FragmentId, RequestID, AckReplied }: SendFragmentReq) {
  const { account, accounts } = call;
  const { locked, today, exchanges } = picture;
  const asking = AckReplied ? readRequest(AckReplied) : null;
  const id = [RequestID, FragmentId, asking?.openId ?? ''].join(' ');
  if (exchanges.includes(id)) return; // its answer was lost
  if (asking && asking.activity !== `1003${picture.run.start}`) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);

  const free = (heldPieces(account)[FragmentId] ?? 0) - (locked[FragmentId] ?? 0);
  if (FragmentId < 1 || FragmentId > 9 || free < 1) throw new Refusal(errcode.ERR_FRAGMENT_NOT_ENOUGH);
  if (today.sent >= jigsawTerms.sentADay) throw new Refusal(errcode.ERR_FRAGMENT_SENT_COUNT_NOT_ENOUGH);
  // the friends in the list are known to the platform alone, which tells them
  const friend = asking && accounts.find(asking.openId);
  if (friend === account) throw new Refusal(errcode.ERR_BAD_REQUEST);
  if (friend) {
    receive({ ...call, account: friend, push: () => {} }, FragmentId); // he isn't on this line
    accounts.save(friend);
  }
  takePiece(account, FragmentId);
  today.sent++;
  exchanges.push(id);
  if (exchanges.length > KEPT) exchanges.shift();
}

function receive(call: Call, piece: number) {
  const picture = pictureOf(call);
  if (!picture || !isUnlocked(call.account) || picture.today.received >= jigsawTerms.receivedADay)
    throw new Refusal(errcode.ERR_FRAGMENT_RECEIVE_COUNT_NOT_ENOUGH);
  givePiece(call.account, piece);
  picture.locked[piece] = (picture.locked[piece] ?? 0) + 1;
  picture.today.received++;
}

function readRequest(text: string): { openId: string; activity: string } {
  try {
    const { request_from_openid: openId, act_id: activity } = JSON.parse(text);
    if (typeof openId === 'string' && openId && typeof activity === 'string') return { openId, activity };
  } catch {
    // anybody can write a link
  }
  throw new Refusal(errcode.ERR_BAD_REQUEST);
}
