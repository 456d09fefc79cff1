import { beforeEach, expect, test, vi } from 'vitest';
import { assetLists } from '../../app/assetLists.ts';
import { serviceList } from '../../app/serviceList.ts';
import { EVT } from '../../core/EVT.ts';
import { openServices, services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import { World } from '../../engine/headless/World.ts';
import type { Node } from '../../engine/Node.ts';
import netTips from './net_tips.prefab.ts';

let world: World;
let tips: Node;
let open: boolean;
/** which indicators show after a time */
const after = async (seconds: number) => {
  await world.pass(seconds);
  return ['weak_net', 'sync_error'].filter((name) => tips.find(`net_indicators/${name}`)?.active);
};

beforeEach(async () => {
  world = new World();
  openServices(serviceList);
  assets.open(assetLists);
  await assets.load('ui/tips/net_indicators'); // its chunk takes true time
  open = true;
  vi.spyOn(services.networkManager, 'isOpen').mockImplementation(() => open);
  tips = netTips.build();
  world.loop.scene.add(tips);
  expect(await after(1)).toEqual([]);
});

test('a line lost for two seconds shows until it is back', async () => {
  open = false;
  services.eventMgr.emit(EVT.NETWORK_STATUS_CHANGED, undefined);
  expect(await after(1.9)).toEqual([]);
  expect(await after(0.2)).toEqual(['weak_net']);
  open = true;
  services.eventMgr.emit(EVT.NETWORK_STATUS_CHANGED, true);
  expect(await after(0.1)).toEqual([]);
});

test('nothing shows for a line that is soon back, nor after a login elsewhere', async () => {
  services.eventMgr.emit(EVT.NETWORK_STATUS_CHANGED, undefined);
  expect(await after(3)).toEqual([]);
  open = false;
  services.networkManager.kicked = true;
  services.eventMgr.emit(EVT.NETWORK_STATUS_CHANGED, undefined);
  expect(await after(3)).toEqual([]);
});

test('a sync shows for two seconds at least, and one that follows keeps it up', async () => {
  services.eventMgr.emit(EVT.SHOW_SYNC_ERROR_TIPS);
  expect(await after(0.5)).toEqual(['sync_error']);
  world.timers.now -= 3_600_000; // the device's clock may be set back
  services.eventMgr.emit(EVT.HIDE_SYNC_ERROR_TIPS);
  expect(await after(1.4)).toEqual(['sync_error']);
  services.eventMgr.emit(EVT.SHOW_SYNC_ERROR_TIPS);
  expect(await after(3)).toEqual(['sync_error']);
  services.eventMgr.emit(EVT.HIDE_SYNC_ERROR_TIPS);
  expect(await after(0.1)).toEqual([]);
});
