/*
 * Tests the automatic player's tools in a headless world: path lookup on hand-made nodes, the
 * order in which mocked replies are used up, and two plays of the opening minutes. Both plays go
 * through open(), which sets up the world, services and assets, and then play(), which loads the
 * prefabs, applies the way of playing and opens the scene. They then wait for a state of the game
 * and compare the board or the server's records with what is expected.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { GameServer } from '../../../server/GameServer.ts';
import { assetLists } from '../../app/assetLists.ts';
import { serviceList } from '../../app/serviceList.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import { openServices, services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import { World } from '../../engine/headless/World.ts';
import { node } from '../../engine/prefab.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { applyDevParameters } from '../applyDevParameters.ts';
import { NetworkMocker } from './NetworkMocker.ts';
import { nodeByPath } from './nodeByPath.ts';

function open(): World & { line: GameServer } {
  const world = new World();
  const line = new GameServer({ now: () => world.now() });
  world.line = line;
  i18n.init('zh');
  openServices(serviceList);
  assets.open(assetLists);
  return Object.assign(world, { line });
}
// Both values are global, so what one test sets would otherwise still hold in the next.
afterEach(() => {
  globalThis.__TC_SETTINGS__ = undefined;
  DevSwitches.SHOW_GM_CONSOLE = false;
});

test.each([
  ['list/wrapper/go', 1],
  ['list/wrapper[1]/go', 1],
  ['list/wrapper[0]/go', null],
  ['list/wrapper[2]/go', 2],
  ['list/wrapper[x]/go', null],
  ['list/wrap[1]s/go', 3],
  ['other/wrapper/go', null],
])('the path %s', (path, found) => {
  const go = (x: number) => node('go', { x });
  // The first wrapper has no children, so a plain "wrapper" moves on to the second and finds 1,
  // while "wrapper[0]" finds nothing. An index of "x" parses to NaN and matches no child. In
  // "wrap[1]s" the bracket is not at the end, so the whole text counts as the name.
  const list = node('list', {}, [
    node('wrapper', {}),
    node('wrapper', {}, [go(1)]),
    node('wrapper', {}, [go(2)]),
    node('wrap[1]s', {}, [go(3)]),
  ]);
  expect(nodeByPath(node('scene', {}, [list]), path)?.x ?? null).toBe(found);
});

test('single replies go before the lasting one, which answers all further requests', async () => {
  const world = open();
  const { networkManager } = services;
  const network = new NetworkMocker();
  network.enable();
  const say = (CurrentPower: number) => () => ({ Head: { Code: 0 }, CurrentPower });
  const dispatch = vi.spyOn(networkManager.agent, 'dispatch').mockReturnValue();
  const ask = async () => {
    dispatch.mockClear();
    const reply = networkManager.sendAsync(CMD.CMD_GET_RECOVERY_POWER_REQ, {});
    // Even with a delay of 0 the mocker sends its push through platform.after, so nothing may
    // arrive while the request is still being made.
    expect(dispatch).not.toHaveBeenCalled();
    reply.then(() => expect(dispatch).toHaveBeenCalledOnce());
    await world.pass(0.1);
    return (await reply)?.CurrentPower;
  };
  network.onCMD(CMD.CMD_GET_RECOVERY_POWER_REQ, say(3));
  network.onCMD(CMD.CMD_GET_RECOVERY_POWER_REQ, say(4));
  network.onceCMD(CMD.CMD_GET_RECOVERY_POWER_REQ, say(1));
  network.onceCMD(CMD.CMD_GET_RECOVERY_POWER_REQ, say(2));
  // The single replies 1 and 2 are taken off their queue in order. After that the first lasting
  // one is read without being removed, so 3 repeats and 4 is never used.
  expect([await ask(), await ask(), await ask(), await ask()]).toEqual([1, 2, 3, 3]);
  expect(await networkManager.sendAsync(CMD.CMD_GET_MAIL_LIST_REQ, { limit: 5 })).toBeNull();
  expect(world.printed.at(-1)).toEqual({ level: 'warn', values: ['not mocked request 67 {"limit":5}'] });
});

/** Lets the game play by itself. */
async function play(way: string) {
  const world = open();
  await Promise.all(Object.values(assetLists.prefabs!).map((load) => load())); // files take real time
  applyDevParameters('dev', { play: way });
  await assets.openScene('TestEntry');
  return world;
}

test('without a game server it logs in, watches the film and makes the first moves on the board', async () => {
  const world = await play('canned');
  const { dataManager } = services;
  await world.until(() => dataManager.guideStepCur === 8, 300);
  const kinds = dataManager.getBoardDataByID(BOARD_ID.MAIN)!.gridsOnBoard.map(({ thing }) => thing?.id ?? 0);
  // These cells began with the kinds 22, 21, 21, 31, 32 and 23. The merges empty three of them and
  // raise the last two by one level, and the 34 on cell 32 is the first product that newcomer()
  // lists for key 3.
  expect([30, 31, 32, 24, 37, 39].map((cell) => kinds[cell])).toEqual([0, 0, 34, 0, 33, 24]);
});

test('the event log tells of the first minutes', async () => {
  const world = await play('');
  await world.until(() => services.autoMaticTestCtrl!.hasEnded, 600);
  const { records } = world.line;
  const steps = records.flatMap(({ novice_step }) => novice_step ?? []);
  expect(steps).toEqual([306, 307, ...Array.from({ length: 23 }, (_, i) => 308 + i), 338]);
  const tracks = records.flatMap(({ page_id, user_action, trigger_time }) =>
    user_action ? `${page_id} ${user_action} ${trigger_time}` : [],
  );
  // The list is cut after the first shop entry. If that entry is missing, indexOf gives -1, the
  // slice is empty and the comparison fails.
  expect(tracks.slice(0, tracks.indexOf('100 101 3') + 1)).toEqual([
    '100 203 3',
    '5011 4 0',
    '120 200 3',
    '120 201 3',
    '125 4 0', // crystals lead to the first build, and stars to a chest
    '1001 4 12',
    '1001 4 2',
    '1001 1 3', // the sign-in comes by itself
    '101 4 0',
    '100 101 3', // the bag and the shop
  ]);
});
