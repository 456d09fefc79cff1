import { errcode } from '../../src/net/schema/errcode.ts';
import type { BingoRewardStatus } from '../../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../src/net/schema/messages.ts';
import type { Call } from '../Call.ts';
import { BEST_CARD, bingoTickets, cellPrizes, linePlates, linePrizes } from '../content/activities/bingo.ts';
import { Refusal } from '../Refusal.ts';
import { shuffled } from '../random.ts';
import { pay, summed, totalsOf } from '../wallet/pay.ts';
import { type BingoGame, heldTickets, openGame } from './game.ts';

const CELLS = 16;
/** The cells of each line; the client puts its reward at its end. */
const LINES = [
  [0, 1, 2, 3],
  [4, 5, 6, 7],
  [8, 9, 10, 11],
  [12, 13, 14, 15],
  [0, 5, 10, 15],
  [3, 7, 11, 15],
  [2, 6, 10, 14],
  [1, 5, 9, 13],
  [0, 4, 8, 12],
  [3, 6, 9, 12],
];

const isFull = ({ open }: BingoGame) => open.length === CELLS;
const fullLines = ({ open }: BingoGame) => LINES.map((cells) => cells.every((cell) => open.includes(cell)));

const lineStatus = (game: BingoGame): DeepPartial<BingoRewardStatus>[] => {
  const full = fullLines(game);
  return linePrizes(game.card).map((Reward, ID) => ({ ID, Reward, Claimed: full[ID]!, Type: linePlates[ID]! }));
};
export const cardStatus = (game: BingoGame) => ({
  NeedRefresh: isFull(game),
  OpenedGrids: Object.fromEntries(game.open.map((cell) => [cell, game.prizes[cell]!])),
  RewardStatus: lineStatus(game),
  LevelNum: game.draws,
});

/** A ticket opens one of the closed cells, which pays, and so does every line that this fills. */
export function draw(call: Call) {
  const { account, random } = call;
  const game = openGame(call);
  if (isFull(game)) throw new Refusal(errcode.ERR_BAD_REQUEST);
  if (!heldTickets(account)) throw new Refusal(errcode.ERR_PROPERTY_NOT_ENOUGH);
  const closed = [...game.prizes.keys()].filter((cell) => !game.open.includes(cell));
  const OpenedGrid = closed[Math.floor(random() * closed.length)]!;
  const before = fullLines(game);
  game.open.push(OpenedGrid);
  game.draws++;
  const OpenedReward = fullLines(game).flatMap((full, line) => (full && !before[line] ? line : []));

  pay(account, [bingoTickets(-1)]);
  const lines = linePrizes(game.card);
  const { RewardProps: GridRewards } = pay(account, [game.prizes[OpenedGrid]!]);
  const { RewardProps: CombineRewards } = pay(account, summed(OpenedReward.map((line) => lines[line]!)));
  const CurrProps = totalsOf(account, [...GridRewards, ...CombineRewards]);
  return {
    ...cardStatus(game),
    Tickets: heldTickets(account),
    OpenedGrid,
    OpenedReward,
    GridRewards,
    CombineRewards,
    CurrProps,
  };
}

/** A new card in place of a full one. */
export function refreshCard(call: Call) {
  const game = openGame(call);
  if (!isFull(game)) throw new Refusal(errcode.ERR_BAD_REQUEST);
  const RewardUpgraded = game.card < BEST_CARD;
  game.card++;
  Object.assign(game, { prizes: shuffled(cellPrizes(game.card), call.random), open: [] });
  return { RewardStatus: lineStatus(game), RewardUpgraded };
}
