import { beforeAll, expect, test } from 'vitest';
import { calendar } from '../../server/activities/calendar.ts';
import { GameServer } from '../../server/GameServer.ts';
import { FaultyLine } from '../../server/testing/FaultyLine.ts';
import { grow } from '../../server/testing/grow.ts';
import { openServices, services } from '../core/services.ts';
import { assets } from '../engine/assets/assets.ts';
import { Component } from '../engine/Component.ts';
import { World } from '../engine/headless/World.ts';
import { Node } from '../engine/Node.ts';
import { CMD } from '../net/schema/CMD.ts';
import { i18n } from '../ui/i18n/i18n.ts';
import { assetLists } from './assetLists.ts';
import { TestEntry } from './entry/TestEntry.ts';
import { serviceList } from './serviceList.ts';

/** Milliseconds each way, the seconds after the player's record at which the line breaks, and for how long. */
type Fault = [delay: number, at: number, seconds: number];
const CUTS: Fault[] = import.meta.env.LONG
  ? [100, 300].flatMap((delay) => Array.from({ length: 50 }, (_, i): Fault => [delay, i / 10, 0]))
  : [
      [100, 0.1, 0],
      [100, 0.5, 0],
      [300, 2, 0],
    ];
const [NEVER, TUNNEL] = [99, 20];
const FAULTS: Fault[] = [...CUTS, [100, 0.5, TUNNEL], [3000, NEVER, 0]];

beforeAll(async () => {
  new World();
  await Promise.all(Object.values(assetLists.prefabs!).map((load) => load())); // in real time it would pass for a slow line
});

/** The places of all that the managers know, beside what is on the screen. Nothing, 0 and no aren't known. */
function knowledge(): Set<string> {
  const { eventMgr, guideManager, moduleManager, networkManager, popupManager, storeManager, timeManager } = services;
  const running = [eventMgr, networkManager, timeManager];
  const shown = [guideManager, moduleManager.announceModule, popupManager, storeManager];
  const places = new Set<string>();
  const visited = new Set<unknown>([...running, ...shown]); // what they hold comes and goes
  const look = (value: unknown, place: string): void => {
    if (!value || typeof value === 'function' || value instanceof Node || value instanceof Component) return;
    if (typeof value === 'object') lookInto(value, place);
    else places.add(place);
  };
  const lookInto = (holder: object, place: string): void => {
    if (visited.has(holder)) return;
    visited.add(holder);
    const parts = holder instanceof Map || holder instanceof Set ? holder.entries() : Object.entries(holder);
    for (const [key, part] of parts) look(part, `${place}.${typeof key === 'function' ? key.name : String(key)}`);
  };
  for (const name of Object.keys(serviceList) as (keyof typeof serviceList)[]) lookInto(services[name] ?? {}, name);
  return places;
}

/** Logs in, and leaves the game alone until half a minute after the fault. */
async function start([delay, at, seconds]: Fault): Promise<Set<string>> {
  const world = new World();
  const events = ['pass', 'blindBox', 'memorial', 'treasure', 'makeup', 'bingo', 'jigsaw'] as const;
  const server = new GameServer({ now: () => world.now(), runOf: calendar(events) });
  const account = await grow(server, 'somebody', 60);
  account.boards[0]!.gifts.push(23);
  Object.assign(account, { claimedChapters: { 1: [1] }, claimedUnits: ['arch'] });
  const line = new FaultyLine(server, world);
  world.line = line;
  assets.open(assetLists);
  i18n.init('zh');
  openServices(serviceList);
  const entry = (await assets.openScene('TestEntry')).findComponent(TestEntry)!;
  entry.inputTxt.text = 'somebody';
  line.delay = () => delay;
  line.fate = ({ Head }) => {
    if (Head!.Cmd !== CMD.CMD_GET_USERINFO_RSP) return 'pass';
    line.fate = () => 'pass';
    world.after(delay + at * 1000, () => {
      line.refusing = seconds > 0;
      line.cut();
    });
    world.after(delay + (at + seconds) * 1000, () => {
      line.refusing = false;
    });
    return 'pass';
  };
  entry.loginBtn.node.emit('click');
  await world.until(() => services.gameManager, 60);
  await world.pass(seconds + 30);
  return knowledge();
}

test('no feature lacks its data, wherever the line breaks in the first seconds, and however slow it is', async () => {
  const whole = await start([0, NEVER, 0]);
  const lacking: unknown[] = [];
  for (const fault of FAULTS) {
    const known = await start(fault);
    const lost = [...whole].filter((place) => !known.has(place));
    if (lost.length) lacking.push({ fault, lost: lost.slice(0, 10), count: lost.length });
  }
  expect(lacking).toEqual([]);
});
