import { expect, test } from 'vitest';
import { type EventName, weekAt } from '../../server/activities/calendar.ts';
import { nextMidnight } from '../../server/days.ts';
import { holdings } from '../core/testing/leftovers.ts';
import { BOARD_ID } from '../net/schema/enums.ts';
import { openGrownUp } from './testing/openGrownUp.ts';
import { openPayments } from './testing/openPayments.ts';
import { Wanderer } from './testing/Wanderer.ts';

const QUARTERS = import.meta.env.LONG ? 16 : 0;

const weeks: EventName[][] = [
  ['pass', 'blindBox', 'memorial', 'jigsaw'],
  ['pass', 'blindBox', 'treasure'],
  ['pass', 'blindBox', 'makeup', 'jigsaw'],
  ['pass', 'blindBox', 'bingo'],
];

test.each(weeks.map((events) => [events.join(', '), events] as const))(
  'with %s, whoever taps whatever there is ends with what the server has',
  async (_, events) => {
    const seed = weeks.indexOf(events);
    const opened = await openGrownUp(seed, events, (game) =>
      openPayments(game, () => (game.world.now() % 3 ? 'pay' : 'cancel')),
    );
    const wanderer = new Wanderer(opened, seed + 1);
    await wanderer.wander(120);
    await wanderer.rest();
    const { world } = opened;
    for (const end of import.meta.env.LONG ? [nextMidnight(world.now()), weekAt(world.now()).end * 1000] : []) {
      world.sleep((end - world.now()) / 1000 - 30);
      wanderer.loseLine(20, 30);
      await wanderer.wander(180);
      await wanderer.rest();
    }
    const held: ReturnType<typeof holdings>[] = [];
    for (let quarter = 0; quarter < QUARTERS; quarter++) {
      await wanderer.wander(900);
      await wanderer.rest();
      // the board of an event has a screen of its own
      if (opened.game.dataManager.curBoardViewID === BOARD_ID.MAIN) held.push(holdings(world));
    }
    // by half of the time every popup has been seen, and most are kept; the estate's pictures come and go
    const first = held.slice(0, held.length / 2 + 1);
    // what runs depends on the things that lie on the board, and each cell may keep the effect that was paused there
    const { components, frameHooks, ...last } = held.at(-1) ?? ({} as Partial<ReturnType<typeof holdings>>);
    const grown = Object.entries(last).filter(
      ([kind, count]) => count > Math.max(...first.map((one) => one[kind as keyof typeof last])) * 1.1 + 10,
    );
    expect(grown).toEqual([]);
  },
);
