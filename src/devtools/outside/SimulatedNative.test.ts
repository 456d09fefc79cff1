import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { EVT } from '../../core/EVT.ts';
import { openServices, services } from '../../core/services.ts';
import { World } from '../../engine/headless/World.ts';
import { SimulatedNative } from './SimulatedNative.ts';

let world: World;
let native: SimulatedNative;
let account: { openid: string; token: string } | null;
beforeEach(() => {
  native = new SimulatedNative(async () => account);
  world = new World({ native });
  openServices(serviceList);
});
const request = (destination: string, method: string, seconds?: number) =>
  services.nativeBridge.asyncRequest(destination, { method }, seconds);

test('it knows its version and its maker', async () => {
  expect(await request('TCNativeUtils', 'getApplicationVersionName')).toBe('2.0.0');
  expect(await request('TCNativeUtils', 'getHardwareInfo')).toEqual({ BRAND: 'Simulated' });
});

test.each([
  ['accepted', { openid: 'somebody', token: 't' }, { success: true, openid: 'somebody', token: 't' }],
  ['refused', null, { success: false }],
])('the outcome of a login comes as an event: %s', async (_, given, expected) => {
  account = given;
  const result = services.eventMgr.waitForEventAsync(EVT.JAVA_SDK_LOGIN_RESULT);
  request('TCLoginPlugin', 'tcSDKLogin', 0);
  expect(await result).toMatchObject(expected);
});

test('further plugins can be added; they may fail, and an unknown one stays silent', async () => {
  native.plugins.TCPayPlugin = async () => {
    throw new Error('no money');
  };
  await expect(request('TCPayPlugin', 'tcSDKPay')).rejects.toThrow('no money');
  const silent = request('TCTopOnPlugin', 'tcSDKShowAD', 5).catch((reason) => reason);
  await world.pass(5.1);
  expect(await silent).toBe('timeout');
});
