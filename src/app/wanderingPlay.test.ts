import { expect, onTestFinished, test } from 'vitest';
import { calendar, type EventName, weekAt } from '../../server/activities/calendar.ts';
import { nextMidnight } from '../../server/days.ts';
import { GameServer } from '../../server/GameServer.ts';
import { seededRandom } from '../../server/random.ts';
import { grow } from '../../server/testing/grow.ts';
import { holdings } from '../core/testing/leftovers.ts';
import { assets } from '../engine/assets/assets.ts';
import { frame } from '../engine/frame.ts';
import { World } from '../engine/headless/World.ts';
import { platform } from '../engine/platform.ts';
import { views } from './assetLists.ts';
import { openPayments } from './testing/openPayments.ts';
import { openSceneOf } from './testing/openScene.ts';
import { startGame } from './testing/startGame.ts';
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
    new World(); // gives the server its clock while somebody grows up
    // files take real time, in which what an earlier test left under way ends; its errors aren't this game's
    const all = Object.keys(views).filter((id) => !/^(app|devtools)\//.test(id));
    await Promise.all(all.map((id) => views[id]!()));
    const { random } = Math;
    Math.random = seededRandom(seed); // a failure comes back; a spy would keep a note of each of many million calls
    onTestFinished(() => {
      Math.random = random;
    });
    const server = new GameServer({ now: () => platform.now(), seed, runOf: calendar(events) });
    await grow(server, 'somebody', 40);
    const game = await startGame({ server, breaks: seed });
    openPayments(game, () => (game.world.now() % 3 ? 'pay' : 'cancel'));
    await assets.loadAll(all);
    const opened = await openSceneOf(game, 'app/scenes/estate_ui');
    frame.rate = 10;
    const wanderer = new Wanderer(opened, seed + 1);
    await wanderer.wander(120);
    await wanderer.rest();
    const { line, world } = game;
    for (const end of import.meta.env.LONG ? [nextMidnight(world.now()), weekAt(world.now()).end * 1000] : []) {
      world.sleep((end - world.now()) / 1000 - 30);
      world.after(30_000, () => line.cut());
      await wanderer.wander(120);
      await wanderer.rest();
    }
    const held: ReturnType<typeof holdings>[] = [];
    for (let quarter = 0; quarter < QUARTERS; quarter++) {
      await wanderer.wander(900);
      await wanderer.rest();
      held.push(holdings(opened.world));
    }
    // by half of the time every popup has been seen, and most are kept; the estate's pictures come and go
    const first = held.slice(0, QUARTERS / 2 + 1);
    // what runs depends on the things that lie on the board, and each cell may keep the effect that was paused there
    const { components, frameHooks, ...last } = held.at(-1) ?? ({} as Partial<ReturnType<typeof holdings>>);
    const grown = Object.entries(last).filter(
      ([kind, count]) => count > Math.max(...first.map((one) => one[kind as keyof typeof last])) * 1.1 + 10,
    );
    expect(grown).toEqual([]);
  },
);
