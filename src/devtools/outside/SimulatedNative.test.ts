/*
 * Drives SimulatedNative through the real services and bridge, as the game does. Before each test
 * a native layer is put into a fresh headless World and the services are opened on it. Direct
 * answers are awaited as replies, while login and payment are awaited as events.
 */
import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { EVT } from '../../core/EVT.ts';
import { openServices, services } from '../../core/services.ts';
import { World } from '../../engine/headless/World.ts';
import { SimulatedNative } from './SimulatedNative.ts';

let world: World;
let native: SimulatedNative;
let askAccount: () => Promise<{ openid: string; token: string } | null>;

beforeEach(() => {
  // The arrow reads askAccount only when a login asks, so a test can still assign it after this
  // setup has run.
  native = new SimulatedNative(() => askAccount());
  world = new World({ native });
  openServices(serviceList);
});
const call = (destination: string, method: string) => services.nativeBridge.asyncRequest(destination, { method }, 30);

test('it tells version and device, and refuses what it does not know', async () => {
  expect(await call('TCNativeUtils', 'getApplicationVersionName')).toBe('2.0.0');
  expect(await call('TCNativeUtils', 'getHardwareInfo')).toMatchObject({ BRAND: expect.any(String) });
  await expect(call('TCNativeUtils', 'fly')).rejects.toThrow('fly');
});

// The broken case ends like the refused one, because logIn turns a rejection into null.
test.each([
  ['granted', async () => ({ openid: 'ann', token: 'proof' }), { success: true, openid: 'ann', token: 'proof' }],
  ['refused', async () => null, { success: false }],
  ['broken', () => Promise.reject(new Error('no line')), { success: false }],
])('a login that is %s ends with an event', async (_, ask, result) => {
  askAccount = ask;
  // The waiting starts before the request, so the event can't come ahead of its listener.
  const login = services.eventMgr.waitForEventAsync(EVT.JAVA_SDK_LOGIN_RESULT);
  await services.nativeBridge.asyncRequest('TCLoginPlugin', { method: 'tcSDKLogin' }, 0);
  expect(await login).toMatchObject(result);
  await world.pass(1);
});

test('a feature brings its own plugin and tells the outcome by an event', async () => {
  native.plugins.TCPayPlugin = async ({ pid }) => native.raise('JAVA_SDK_PAY_RESULT', { pid });
  const paid = services.eventMgr.waitForEventAsync(EVT.JAVA_SDK_PAY_RESULT);
  await services.nativeBridge.asyncRequest('TCPayPlugin', { method: 'tcSDKPay', pid: 'gold' }, 0);
  expect(await paid).toMatchObject({ pid: 'gold' });
});
