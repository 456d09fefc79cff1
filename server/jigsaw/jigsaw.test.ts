import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType, SyncType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { calendar } from '../activities/calendar.ts';
import { place } from '../board/cells.ts';
import { jigsawTerms, PIECE, pictureBox, SPECIAL_PIECE } from '../content/activities/jigsaw.ts';
import { opensAt } from '../content/opensAt.ts';
import { GameServer } from '../GameServer.ts';
import { passTutorial } from '../guides/guides.ts';
import { seededRandom } from '../random.ts';
import { Player } from '../testing/Player.ts';
import { drawMissing, drawPiece, fillDrops, givePiece, heldPieces, JOKER, PIECES, takeDrop } from './picture.ts';

const DAY = 86_400_000;
const { CMD_GET_JIGSAW_INFO_REQ: INFO, CMD_USE_JIGSAW_PIECE_REQ: USE, CMD_SEND_FRAGMENT_REQ: SEND } = CMD;
let now: number;
let server: GameServer;
beforeEach(() => {
  now = new Date(2026, 0, 5, 9).getTime();
  server = new GameServer({ now: () => now, runOf: calendar(['jigsaw']) });
});

/** @param pieces how many of each; 99 is the joker */
async function enter(openId: string, pieces: Record<number, number> = {}) {
  const account = passTutorial(server.accounts.ofPlayer(openId));
  account.wallet[PropertyType.Star] = opensAt.jigsaw;
  const player = await Player.logIn(server, openId);
  const info = () => player.ask(INFO);
  await info();
  account.goods[3] = pieces;
  return { account, info, ask: player.ask.bind(player), pushes: player.pushes, openId };
}
const codeOf = async (reply: Promise<{ Code: number }>) => (await reply).Code;

test('pieces and jokers fill the picture, whose box is paid once a day', async () => {
  const ann = await enter('ann', { 1: 2, 2: 1, 3: 1, 4: 1, 5: 1, 6: 1, 7: 1, 8: 1, 99: 3 });
  const use = (Piece: number, UseJoker = false) => codeOf(ann.ask(USE, { Piece, UseJoker }));
  const complete = () => ann.ask(CMD.CMD_COMPLETE_JIGSAW_REQ);
  expect([await use(1), await use(1), await use(9), await use(10), (await complete()).Code]).toEqual([
    0,
    errcode.ERR_BAD_REQUEST,
    errcode.ERR_FRAGMENT_NOT_ENOUGH,
    errcode.ERR_BAD_REQUEST,
    errcode.ERR_JIGSAW_NOT_COMPLETED,
  ]);
  for (let piece = 2; piece <= 8; piece++) expect(await use(piece)).toBe(0);
  expect(await use(9, true)).toBe(0);
  expect(await ann.info()).toMatchObject({ IsOpen: true, JokerCount: 2, Pieces: { 1: 1, 2: 0 }, CompletedTimes: 0 });
  expect([(await complete()).RewardProps.length, (await complete()).Code]).toEqual([
    pictureBox.length,
    errcode.ERR_JIGSAW_NOT_COMPLETED,
  ]);
  expect(await ann.info()).toMatchObject({ JigsawStatus: {}, CompletedTimes: 1 });
  now += DAY;
  expect(await ann.info()).toMatchObject({ CompletedTimes: 0 });
});

test('the merges of a day are about enough to fill a picture', async () => {
  const { account } = await enter('ann');
  const picture = account.picture!;
  const random = seededRandom(3);
  const GAMES = 200;
  let merges = 0;
  for (let i = 0; i < GAMES; i++) {
    account.goods[3] = {};
    const isFull = () => PIECES.filter((id) => !heldPieces(account)[id]).length <= (heldPieces(account)[JOKER] ?? 0);
    while (!isFull()) {
      fillDrops(picture, random);
      const thing = picture.drops[0]!;
      takeDrop(account, thing);
      if (thing) givePiece(account, thing === PIECE ? drawPiece(random) : drawMissing(account, random));
      merges++;
    }
  }
  expect(merges / GAMES).toBeGreaterThan(200);
  expect(merges / GAMES).toBeLessThan(350);
});

async function merge(player: Awaited<ReturnType<typeof enter>>, Id: number, Nonce: number, cell = 5) {
  const ToGridResult = { Id, UniqueID: 50 + Nonce };
  const step = { Nonce, SyncType: SyncType.SyncJigsawDrop, ...(Id && { ToGrid: cell, ToGridResult }) };
  return codeOf(player.ask(CMD.CMD_NEW_SYNC_GRID_REQ, { Steps: [step] }));
}
const emptyMain = ({ boards }: Account) => {
  for (const cell of boards[0]!.cells) cell.Item = { ...cell.Item!, Id: 0 };
};

test('each merge takes what it was to drop, and nothing else', async () => {
  const ann = await enter('ann');
  emptyMain(ann.account);
  const { drops } = ann.account.picture!;
  expect([drops.length, drops.filter(Boolean).length]).toEqual([40, 2]);
  drops.splice(0, Infinity, 0, PIECE, 0, SPECIAL_PIECE);
  expect([await merge(ann, 0, 1), drops]).toEqual([0, [PIECE, 0, SPECIAL_PIECE]]);
  expect([await merge(ann, PIECE, 2), ann.account.boards[0]!.cells[5]!.Item!.Id]).toEqual([0, PIECE]);
  expect([await merge(ann, SPECIAL_PIECE, 3, 6), drops]).toEqual([0, []]); // a step got lost
  expect(await merge(ann, PIECE, 4, 7)).toBe(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
});

test('the special piece is one that is missing', async () => {
  const ann = await enter('ann', { 1: 1, 2: 1, 3: 1, 4: 1, 6: 1, 7: 1 });
  ann.account.picture!.placed = [8, 9];
  ann.account.boards[0]!.cells[5] = place(SPECIAL_PIECE, 0, 70);
  const { Rewards } = await ann.ask(CMD.CMD_USE_GRID_THINGS_REQ, { GridID: 5 });
  expect(Rewards).toMatchObject([{ Type: 3, ID: 5, Num: 1 }]);
  expect((await ann.info()).PieceNew).toEqual({ 5: true });
  await ann.ask(CMD.CMD_REPORT_JIGSAW_OPENED_REQ);
  expect((await ann.info()).PieceNew).toEqual({});
});

test('a friend gives a piece once for each request; it is placed, but not sent on', async () => {
  const ann = await enter('ann');
  const ben = await enter('ben', { 4: 5 });
  const act_id = `1003${ann.account.picture!.run.start}`;
  const give = (RequestID: string, request: object = {}) => {
    const AckReplied = JSON.stringify({ request_from_openid: 'ann', request_id: RequestID, act_id, ...request });
    return ben.ask(SEND, { FragmentId: 4, RequestID, AckReplied });
  };
  expect(await give('a')).toMatchObject({ Code: 0, Pieces: { 4: 4 } });
  now += 60_000;
  expect(await give('a')).toMatchObject({ Code: 0, Pieces: { 4: 4 } });
  expect(await ann.info()).toMatchObject({
    Pieces: { 4: 1 },
    PieceLock: { 4: 1 },
    PieceNew: { 4: true },
    PiecesRecv: 1,
  });
  expect(await codeOf(ann.ask(SEND, { FragmentId: 4, RequestID: 'x' }))).toBe(errcode.ERR_FRAGMENT_NOT_ENOUGH);
  expect(await codeOf(give('b', { act_id: '10031' }))).toBe(errcode.ERR_ACT_NOT_ONLINE);
  expect(await codeOf(give('b', { request_from_openid: 'ben' }))).toBe(errcode.ERR_BAD_REQUEST);

  ann.account.picture!.today.received = jigsawTerms.receivedADay;
  expect(await codeOf(give('b'))).toBe(errcode.ERR_FRAGMENT_RECEIVE_COUNT_NOT_ENOUGH);
  expect(await codeOf(give('b', { request_from_openid: 'somebody else' }))).toBe(0);
  ben.account.picture!.today.sent = jigsawTerms.sentADay;
  expect(await codeOf(give('c'))).toBe(errcode.ERR_FRAGMENT_SENT_COUNT_NOT_ENOUGH);
  expect(ben.account.goods[3]).toEqual({ 4: 3 });
});

test('after the end all pieces become power in a mail, and their things leave', async () => {
  const ann = await enter('ann', { 3: 2, 99: 1 });
  const { account } = ann;
  emptyMain(account);
  account.picture!.placed = [1, 2];
  account.boards[0]!.cells[7] = place(PIECE, 0, 70);
  account.boards[0]!.gifts = [SPECIAL_PIECE, 530];
  account.bag[0] = place(PIECE, 0, 71);
  account.bag[1] = place(30, 0, 72);
  const { end } = account.picture!.run;
  now = end * 1000 + 3000;
  expect(await ann.info()).toMatchObject({ LastActCleared: true, Pieces: {} });
  const kinds = account.bag.map(({ Item }) => Item!.Id);
  expect([account.boards[0]!.cells[7]!.Item!.Id, account.boards[0]!.gifts, kinds]).toEqual([0, [530], [30, 0, 0, 0]]);
  const power = { Type: 1, ID: PropertyType.Power, Num: 8 * jigsawTerms.powerAPiece };
  expect(account.mails).toMatchObject([{ title: 'jigsaw.end', props: [power] }]);
  expect(ann.pushes).toContain(CMD.CMD_MAIL_NOTIFY);
  expect((await ann.info()).LastActCleared).toBe(true);
  await ann.ask(CMD.CMD_GET_CURRENT_GRID_REQ);
  expect(await ann.info()).toMatchObject({ LastActCleared: false });
  expect(account.mails).toHaveLength(1);
});

test('a finished picture whose box was never opened comes with the mail', async () => {
  const ann = await enter('ann');
  ann.account.picture!.placed = [...PIECES];
  now += 7 * DAY;
  await ann.info();
  expect(ann.account.mails[0]!.props).toHaveLength(1 + pictureBox.length);
});
