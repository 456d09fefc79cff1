import { expect, test } from 'vitest';
import { type EventName, weekAt } from '../../server/activities/calendar.ts';
import { nextMidnight } from '../../server/days.ts';
import { grown, holdings } from '../core/testing/leftovers.ts';
import { BOARD_ID } from '../net/schema/enums.ts';
import { openGrownUp } from './testing/openGrownUp.ts';
import { openPayments } from './testing/openPayments.ts';
import { seeds } from './testing/seeds.ts';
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
    const seed = seeds(weeks.length)[weeks.indexOf(events)]!;
    const opened = await openGrownUp(seed, events, (game) =>
      openPayments(game, () => (game.world.now() % 3 ? 'pay' : 'cancel')),
    );
    const wanderer = new Wanderer(opened, seed);
    const known = new Set<number>();
    // the line breaks with the first request of each kind, and then with the first answer
    opened.game.line.fate = ({ Head }) => (known.size < known.add(Head!.Cmd).size ? 'cut' : 'pass');
    await wanderer.wander(120);
    await wanderer.rest();
    const { world } = opened;
    for (const end of import.meta.env.LONG ? [nextMidnight(world.now()), weekAt(world.now()).end * 1000] : []) {
      world.sleep((end - world.now()) / 1000 - 30);
      wanderer.loseLine(20, 30);
      await wanderer.wander(180);
      await wanderer.rest();
    }
    const held: { [kind: string]: number }[] = [];
    for (let quarter = 0; quarter < QUARTERS; quarter++) {
      await wanderer.wander(900);
      await wanderer.rest();
      // what runs depends on the things that lie on the board, and each cell may keep the effect that was paused there
      const { components, frameHooks, ...rest } = holdings(world);
      // the board of an event has a screen of its own
      if (opened.game.dataManager.curBoardViewID === BOARD_ID.MAIN) held.push(rest);
    }
    expect(grown(held, 0.1)).toEqual([]); // the estate's pictures come and go
  },
);
