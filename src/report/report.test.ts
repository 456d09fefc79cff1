import { beforeEach, expect, test } from 'vitest';
import { startGame, type TestGame } from '../app/testing/startGame.ts';
import { platform } from '../engine/platform.ts';
import { make, node } from '../engine/prefab.ts';
import type { HttpRequest } from '../net/schema/transport.ts';
import { AutoGenReportManger } from './AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from './gen/codes.ts';
import { TAdjust, TDefault, TGoodsFlow } from './records.ts';
import { E_storeGood, StoreGoodsReport } from './StoreGoodsReport.ts';
import { TlogdClient } from './TlogdClient.ts';

let game: TestGame;
let posted: { url: string; record: Record<string, unknown> }[];
beforeEach(async () => {
  game = await startGame();
  posted = [];
  game.world.http = async ({ url, body }: HttpRequest) => {
    posted.push({ url, record: JSON.parse(body!) });
    return { status: 200, bytes: new TextEncoder().encode('not json') };
  };
});

test.each([
  ['logs.example/', 'https://logs.example/tlogd/api/v1/report/js'],
  ['HTTP://logs.example', 'HTTP://logs.example/tlogd/api/v1/report/js'],
  ['http://logs.example/a//', 'http://logs.example/a//tlogd/api/v1/report/js'],
  ['', 'https:///tlogd/api/v1/report/js'],
])('the collector at "%s" is asked at %s', (address, url) => {
  expect(new TlogdClient(address).host).toBe(url);
});

test('a record holds the header, its own fields and its name, in this order', async () => {
  const { timeHolder, dataManager } = game;
  platform.storage.set('openid', 'somebody');
  AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_101, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  AutoGenReportManger.genUserTrackReport(undefined, 4, 2, 5, 1, 1, 0, 9, 'x');
  AutoGenReportManger.genUserTrackReportVariable({ curr_star_cnt: 0, scene_id: 8 });
  await game.world.frames(1);
  const [plain, full, variable] = posted.map(({ record }) => record);
  const today = new Date(platform.now());
  expect(Object.entries(plain!)).toEqual(
    Object.entries({
      platform: 'hollyfenhouse_en',
      fday: today.getFullYear() * 10000 + (today.getMonth() + 1) * 100 + today.getDate(),
      ftime: timeHolder.getTime() - 25,
      device_id: 'somebody',
      version: '2.0.0',
      brand: 'wx',
      os: 'android',
      os_info: '1',
      ip: '',
      lang: 'cn',
      timezone: '8',
      country: 'cn',
      package: 0,
      login_type: 0,
      uid: dataManager.userInfo!.Uid,
      bak: '',
      page_id: 101,
      user_action: 4,
      product_id: 0,
      gear: 0,
      trigger_time: 0,
      is_red_dot: 0,
      curr_star_cnt: dataManager.property.star,
      cost: 0,
      conf_info: '',
      scene_id: 0,
      protocol: 't_user_track',
    }),
  );
  expect(full).toMatchObject({ trigger_time: 2, product_id: 5, gear: 1, is_red_dot: 1, curr_star_cnt: 0, cost: 9 });
  expect(full).not.toHaveProperty('page_id');
  expect(variable).toMatchObject({ curr_star_cnt: dataManager.property.star, scene_id: 8 });
  expect(variable).not.toHaveProperty('user_action');
});

test('a step is remembered, and records go where the first one went', async () => {
  AutoGenReportManger.noviceStepReport(301);
  AutoGenReportManger._addr = 'elsewhere';
  AutoGenReportManger.noviceStepReport(302);
  await game.world.frames(1);
  expect(game.dataManager.guideNoviceStep).toBe(302);
  expect(new Set(posted.map(({ url }) => url)).size).toBe(1);
  expect(posted.map(({ record }) => record.novice_step)).toEqual([301, 302]);
});

test('a device without a model leaves that key out, and one record has no header', () => {
  const record = new TGoodsFlow();
  record.setHeader(Object.assign(new TDefault(), { brand: undefined }));
  expect(Object.keys(JSON.parse(`${record}`)).slice(0, 6)).toEqual([
    'platform',
    'fday',
    'ftime',
    'device_id',
    'version',
    'os',
  ]);
  const keys = Object.keys(JSON.parse(`${new TAdjust()}`));
  expect([keys.length, keys.slice(0, 4), keys.slice(-3)]).toEqual([
    57,
    ['platform', 'fday', 'ftime', 'tracker'],
    ['brand', 'bak', 'protocol'],
  ]);
});

test('a page of the store is reported each time it is shown', async () => {
  const { scene } = game.world.loop;
  const page = scene.add(node('page', {}, [make(StoreGoodsReport, { goods: E_storeGood.cardBox })]));
  page.active = false;
  page.active = true;
  scene.add(node('vip', {}, [make(StoreGoodsReport, { goods: E_storeGood.vip })]));
  await game.world.frames(1);
  expect(posted.map(({ record }) => [record.page_id, record.user_action])).toEqual([
    [113, 4],
    [113, 4],
    [0, 4],
  ]);
});
