import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { World } from '../../engine/headless/World.ts';
import { EVT } from '../EVT.ts';
import { openServices, services } from '../services.ts';

interface Message {
  type: string;
  request_id: number;
  [field: string]: unknown;
}
let world: World;
let sent: Message[];
let channel: { send(text: string): void; receive: ((text: string) => void) | null };

beforeEach(() => {
  sent = [];
  channel = { send: (text) => void sent.push(JSON.parse(text)), receive: null };
  world = new World({ native: channel });
  openServices(serviceList);
});
const tell = (message: object) => channel.receive!(JSON.stringify(message));
const answer = (request_id: number, ret: unknown, error = '') =>
  tell({ type: 'async_response', request_id, is_success: !error, ret, error, stack: '' });
const outcome = (call: Promise<unknown>) => call.catch((reason) => ['failed', reason.message ?? reason]);

test('answers find their requests in any order', async () => {
  const { nativeBridge } = services;
  const calls = ['a', 'b', 'c'].map((method) => outcome(nativeBridge.asyncRequest('TCNativeUtils', { method })));
  const [a, b, c] = sent.map(({ request_id }) => request_id) as [number, number, number];
  expect([b - a, c - b]).toEqual([1, 1]);
  expect(sent[0]).toEqual({
    type: 'async_request',
    destination: 'TCNativeUtils',
    request_id: a,
    data: { method: 'a' },
  });
  answer(b, { BRAND: 'x' });
  answer(c, null, 'refused');
  answer(a, '2.0');
  answer(a, 'twice');
  expect(await Promise.all(calls)).toEqual(['2.0', { BRAND: 'x' }, ['failed', 'refused']]);
  expect(world.timers.count).toBe(0);
});

test('a request without an answer fails in time; one for which nobody waits leaves nothing behind', async () => {
  const { nativeBridge } = services;
  const late = outcome(nativeBridge.asyncRequest('TCNativeUtils', {}, 30));
  await nativeBridge.asyncRequest('TCLoginPlugin', { method: 'tcSDKLogin' }, 0);
  expect(sent).toHaveLength(2);
  await world.pass(30.1);
  expect(await late).toEqual(['failed', 'timeout']);
  for (const { request_id } of sent) answer(request_id, 'late');
  expect([world.timers.count, world.errors]).toEqual([0, []]);
});

test('native events reach the bus under their names, and no secret reaches the log', () => {
  const { eventMgr } = services;
  services.nativeBridge;
  const heard: unknown[] = [];
  eventMgr.on(EVT.JAVA_SDK_LOGIN_RESULT, (event) => heard.push(event));
  const login = {
    type: 'dispatch_event',
    event: 'JAVA_SDK_LOGIN_RESULT',
    success: true,
    openid: 'me-1',
    token: 'key-1',
  };
  tell(login);
  tell({ type: 'dispatch_event', event: 'JAVA_SDK_LOGIN_RESULT' });
  expect(heard).toEqual([login, { type: 'dispatch_event', event: 'JAVA_SDK_LOGIN_RESULT' }]);
  expect(JSON.stringify(world.printed)).not.toMatch(/me-1|key-1/);

  channel.receive!('{"token":key-1}');
  expect(world.errors).toHaveLength(1);
  expect(JSON.stringify(world.printed)).not.toContain('key');

  const before = world.printed.length;
  for (const event of ['NO_EVENT', '257', 'toString', undefined]) tell({ type: 'dispatch_event', event });
  expect(JSON.stringify(world.printed.slice(before))).not.toContain('emit:');
});

test('native requests are answered by who registered for them', async () => {
  const { nativeBridge } = services;
  nativeBridge.registerDestination('Game', async (data) => [true, [data], '', '']);
  tell({ type: 'async_request', destination: 'Game', request_id: 7, data: 1 });
  tell({ type: 'async_request', destination: 'Nobody', request_id: 8, data: 1 });
  nativeBridge.dispatchNativeEvent('ready', 2);
  await world.frames(1);
  expect(sent).toEqual([
    { type: 'dispatch_event', event: 'ready', detail: 2 },
    { type: 'async_response', request_id: 7, is_success: true, ret: [1], error: '', stack: '' },
  ]);
});

test('what is no message is dropped', () => {
  services.nativeBridge;
  for (const text of ['{', 'null', '3', '{"type":"other"}', '{"type":"async_response","request_id":999999}'])
    channel.receive!(text);
  expect(world.errors).toHaveLength(1);
  expect(sent).toEqual([]);
});

test('without a native layer a request fails at once', async () => {
  world.native = null;
  openServices(serviceList);
  await expect(services.nativeBridge.asyncRequest('TCNativeUtils', {})).rejects.toThrow('native');
});
