import { expect, test } from 'vitest';
import { findRow } from '../../server/content/findRow.ts';
import { seededRandom } from '../../server/random.ts';
import { startBoard } from '../app/testing/BoardPlayer.ts';
import { POCKET } from '../app/testing/kinds.ts';
import { mixture, move } from '../app/testing/randomMoves.ts';
import { seeds } from '../app/testing/seeds.ts';
import { Camera } from '../engine/Camera.ts';
import { make, node } from '../engine/prefab.ts';
import { CMD } from '../net/schema/CMD.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { orderBar } from './order_bar.prefab.ts';

const GAMES = import.meta.env.LONG ? 200 : 6;
const MOVES = 200;
const CUTS = 1 / 6;
const SLOWEST = 1000;
/** how many submissions, or their answers, are lost with the line beside that */
const LOST = 0.15;
const { CMD_NEW_SUBMIT_ORDER_REQ, CMD_NEW_SUBMIT_ORDER_RSP } = CMD;
/** what the first guests want, and what it is made of */
const WISHES = [31, 31, 32, 32, 32, 33, 33, 35, 36, 36, 37, 37, 38, 38];

/** How many orders were paid in a game, and what differs between client and server at its end. */
async function play(seed: number) {
  const random = seededRandom(seed * 2654435761); // the server draws from the seed itself
  const player = await startBoard({ seed, breaks: seed });
  const { account, dataManager, line, moduleManager, thingManager, world } = player.game;
  const { orderModule } = moduleManager;
  thingManager.random = random;
  world.loop.scene.add(node('canvas', {}, [make(Camera), orderBar().orderNode.node]));
  const things = mixture(random);
  for (let cell = 0; cell < 40; cell++) things[cell] = WISHES[Math.floor(random() * WISHES.length)]!;
  await player.arrange({ ...things, 61: POCKET });
  await player.finish(orderModule.initOrders());

  if (seed % 2) player.pace = () => ({ held: random() / 3, taken: random() / 2 });
  if (seed % 4 === 1) line.delay = () => Math.floor(random() ** 4 * SLOWEST);
  line.fate = ({ Head }) => {
    const isOrder = Head!.Cmd === CMD_NEW_SUBMIT_ORDER_REQ || Head!.Cmd === CMD_NEW_SUBMIT_ORDER_RSP;
    return isOrder && random() < LOST ? 'cut' : 'pass';
  };
  for (let i = 0; i < MOVES; i++) {
    if (random() < CUTS) world.after(Math.floor(random() * 500), () => line.cut());
    const ready = orderModule.orders.find(({ complete, commit }) => complete && !commit);
    if (!ready || random() < 0.5) await move(player, random);
    else {
      ready.linkNode!.commit.node.emit('click');
      await player.land();
    }
  }
  line.delay = () => 0;
  line.fate = () => 'pass';
  await world.pass(40); // a reload that failed comes again
  await player.settle(); // and something may have changed by itself meanwhile

  const places = Object.entries(account.orderPlaces);
  // each order that was paid moved its chain on by one
  const paid = places.flatMap(([chain, place]) =>
    Array.from({ length: place }, (_, i) => findRow('Order', Number(chain) + 1 + i)!.Rewards![0]!.Num!),
  );
  const total = account.wallet[PropertyType.Crystal];
  const cells = player.board.gridsOnBoard.map(({ thing }, cell) => {
    const { Id, UniqueID } = account.boards[0]!.cells[cell]!.Item!;
    return [
      `cell ${cell}`,
      thing ? `${thing.id} ${thing.uniqueID} ${thing.isUsing}` : '',
      Id ? `${Id} ${UniqueID} false` : '',
    ];
  });
  const orders = orderModule.orders.map(({ chainID, orderAttr, commit }) => {
    return [
      `order of ${chainID}`,
      `${orderAttr!.id} ${commit}`,
      `${chainID + 1 + (account.orderPlaces[chainID] ?? 0)} false`,
    ];
  });
  const pairs = [
    ...cells,
    ...orders,
    ['crystals', dataManager.property.crystal, total],
    ['crystals paid', paid.reduce((all, one) => all + one, 0), total],
  ];
  return {
    paid: paid.length,
    differences: pairs.filter(([, here, there]) => here !== there).map((one) => [seed, ...one]),
  };
}

test('random games with orders over a line that breaks end equal on both sides, and no order is paid twice', async () => {
  const ends = [];
  for (const seed of seeds(GAMES)) ends.push(await play(seed));
  expect(ends.flatMap(({ differences }) => differences)).toEqual([]);
  expect(ends.reduce((all, { paid }) => all + paid, 0)).toBeGreaterThan(GAMES * 5);
});
