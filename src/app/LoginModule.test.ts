import { beforeEach, expect, test } from 'vitest';
import { openServices, services } from '../core/services.ts';
import { World } from '../engine/headless/World.ts';
import type { HttpReply } from '../net/schema/transport.ts';
import { serviceList } from './serviceList.ts';

const HOUR = 3_600_000;

let world: World;
/** the logins that arrived: when, in seconds, which, and what was sent */
let logins: { at: number; call: string; body: Record<string, unknown> }[];
let answer: () => Partial<HttpReply> | object;

beforeEach(() => {
  logins = [];
  answer = () => ({ status: 0 });
  world = new World({
    line: {
      openSocket: () => ({ state: 'connecting', send() {}, close() {} }) as never,
      async http({ url, body = '' }) {
        const call = /auth\/api\/(\w+)$/.exec(url)?.[1];
        if (!call) return { status: 0, bytes: new Uint8Array() };
        logins.push({ at: (world.now() - start) / 1000, call, body: JSON.parse(body) });
        const reply = answer();
        if ('status' in reply) return { bytes: new Uint8Array(), ...reply } as HttpReply;
        return { status: 200, bytes: new TextEncoder().encode(JSON.stringify(reply)) };
      },
    },
  });
  const start = world.now();
  openServices(serviceList);
});

test('a failed login is tried again after 0, 1, 2 and so on up to 10 seconds', async () => {
  world.storage.set('openid', 'me');
  world.storage.set('appid', 'app');
  world.kept.set('sdkToken', 'native');
  services.loginModule.sendLoginReq('me', 'app', 'native');
  await world.pass(70);
  const pauses = logins.slice(1).map(({ at }, i) => Math.round(at - logins[i]!.at));
  expect(pauses.slice(0, 13)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 10]);
  expect(logins.at(-1)).toMatchObject({ call: 'applogin', body: { Openid: 'me', Appid: 'app', Token: 'native' } });
});

test.each([
  ['no token', { Timestamp: 5, Audit: true }],
  ['an empty token', { Token: '' }],
  ['an error page', { status: 500, bytes: new TextEncoder().encode('<html>') }],
])('a reply with %s is a failed login and keeps the stored token', async (_, reply) => {
  world.kept.set('token', 'old');
  answer = () => reply;
  services.loginModule.sendLoginReq('me');
  await world.pass(0.1);
  expect([world.kept.get('token'), services.loginModule.token, services.dataManager.audit]).toEqual([
    'old',
    null,
    false,
  ]);
});

test('a login sets the clock and the review mode and keeps its token to itself', async () => {
  const serverTime = world.now() + 5 * HOUR;
  answer = () => ({ Token: 'secret-1', Timestamp: String(serverTime), Audit: true });
  services.loginModule.sendLoginReq('me');
  await world.pass(0.05);
  expect(services.timeHolder.getTime()).toBeGreaterThanOrEqual(serverTime);
  expect(services.dataManager.audit).toBe(true);
  expect(world.kept.get('token')).toBe('secret-1');
  expect(Number(world.storage.get('token_expire')) - world.now()).toBeGreaterThan(70.9 * HOUR);
  expect([...world.storage.entries.values(), JSON.stringify(world.printed)].join()).not.toContain('secret-1');
});

test('a refused stored token leads to the login by open id', async () => {
  world.storage.set('openid', 'me');
  world.kept.set('token', 'old');
  answer = () => ({ Success: false });
  await services.loginModule.autoLogin();
  await world.pass(0.1);
  expect(logins.map(({ call }) => call)).toEqual(['autologin', 'applogin']);
});

test('where no open id is known, the player is asked', async () => {
  let stuck = 0;
  services.loginModule.whenStuck = () => void stuck++;
  services.loginModule.sendLoginReq('me');
  await world.pass(30);
  expect([logins.length, stuck]).toEqual([1, 1]);
});
