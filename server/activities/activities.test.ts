import { expect, test } from 'vitest';
import { BOARD_ID } from '../../src/net/schema/enums.ts';
import { Accounts } from '../Accounts.ts';
import { emptyBoard } from '../board/boards.ts';
import { place } from '../board/cells.ts';
import { categoryOf, tapsFor } from '../content/board/taps.ts';
import { seededRandom } from '../random.ts';
import { calendar, type EventName, eventsFrom } from './calendar.ts';
import { claimStep, unclaimedRewards } from './ladder.ts';
import { makeOrder } from './orderMaker.ts';

const EVENTS: EventName[] = ['pass', 'blindBox', 'memorial', 'treasure', 'makeup', 'bingo', 'jigsaw'];
const at = (...day: [number, number]) => new Date(2026, ...day, 23, 59).getTime();

test.each([
  ['the first', at(0, 5), ['pass', 'blindBox', 'memorial', 'jigsaw']],
  ['the second', at(0, 18), ['pass', 'blindBox', 'treasure']],
  ['the third', at(0, 19), ['pass', 'blindBox', 'makeup', 'jigsaw']],
  ['the fourth', at(0, 26), ['pass', 'blindBox', 'bingo']],
  ['the fifth', at(1, 2), ['pass', 'blindBox', 'memorial', 'jigsaw']],
])('%s week has its events', (_, now, running) => {
  const runOf = calendar();
  expect(EVENTS.filter((event) => runOf(event, now)!.end * 1000 > now)).toEqual(running);
  expect(EVENTS.every((event) => runOf(event, now)!.start * 1000 <= now)).toBe(true);
});

test('a setting names other events, which then run week after week', () => {
  const runOf = calendar(eventsFrom('makeup, pass'));
  const weeks = [at(0, 5), at(0, 12)].map((now) => runOf('makeup', now)!);
  expect(weeks[0]!.end).toBe(weeks[1]!.start);
  expect(runOf('pass', at(0, 12))!.start).toBe(weeks[0]!.start);
  expect(runOf('memorial', at(0, 5))).toBeNull();
  expect(() => eventsFrom('makeup,party')).toThrow('party');
});

test('a step of a ladder pays once, and only when it is reached', () => {
  const steps = [10, 20, 30].map((score, i) => ({ score, rewards: [{ Num: i + 1 }] }));
  const claimed: number[] = [];
  expect(claimStep(steps, claimed, 1, 20)).toEqual([{ Num: 2 }]);
  expect(() => claimStep(steps, claimed, 1, 20)).toThrow();
  expect(() => claimStep(steps, claimed, 2, 29)).toThrow();
  expect(unclaimedRewards(steps, claimed, 30)).toEqual([{ Num: 1 }, { Num: 3 }]);
});

test('made orders ask for what the producers bring, for about as many taps as said', () => {
  const account = new Accounts(new Map()).ofPlayer('somebody');
  account.boards[BOARD_ID.MAIN] = { ...emptyBoard(62), cells: [place(24, 0, 1), place(99, 0, 2)] };
  const random = seededRandom(1);
  const orders = Array.from({ length: 100 }, () =>
    makeOrder(account, random, { board: BOARD_ID.MAIN, taps: [10, 40], kinds: 2 }),
  );
  for (const { Duty } of orders) {
    const kinds = Duty.flatMap(({ Thing, Count }) => Array<number>(Count).fill(Thing));
    expect(tapsFor(kinds)).toBeLessThan(90);
    expect(Duty).toHaveLength(2);
  }
  const asked = new Set(orders.flatMap(({ Duty }) => Duty.map(({ Thing }) => categoryOf(Thing))));
  expect([asked.has(12), asked.has(5), asked.has(25), asked.has(104), asked.has(3)]).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
  expect(new Set(orders.map(({ OrderId }) => OrderId)).size).toBe(100);
});
