import { expect, test } from 'vitest';
import { BOARD_ID } from '../../src/net/schema/enums.ts';
import { Accounts } from '../Accounts.ts';
import { pay } from './pay.ts';

test('a reward goes to the wallet, to the gift queue of its board, or is counted', () => {
  const account = new Accounts(new Map()).ofPlayer('somebody');
  const rewards = [
    { Type: 1, ID: 4, Num: 5 },
    { Type: 2, ID: 530, Num: 2 },
    { Type: 2, ID: 49, Num: 1, BoardID: BOARD_ID.MEMORIAL },
    { Type: 5, ID: 9, Num: 1 },
  ];
  const totals = [
    { Type: 1, ID: 4, Num: 35 },
    { Type: 5, ID: 9, Num: 1 },
  ];
  expect(pay(account, rewards)).toEqual({ RewardProps: rewards, CurrProps: totals });
  expect([account.boards[BOARD_ID.MAIN]!.gifts, account.boards[BOARD_ID.MEMORIAL]!.gifts]).toEqual([[530, 530], [49]]);
});
