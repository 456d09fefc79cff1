import { afterEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { World } from '../../engine/headless/World.ts';
import type { MiniGameHost } from '../../engine/MiniGameHost.ts';
import { openServices, services } from '../services.ts';

afterEach(() => {
  globalThis.__TC_SETTINGS__ = undefined;
});

const host = (version: string) => ({ account: { appid: 'wx-1', version } }) as unknown as MiniGameHost;
const settings = { VERSION: '3.1.0.7', WX_APPID: 'pkg', SERVER_ENV: 'AuditEnv', AUTOMATIC_TEST: true };
test.each([
  [
    'a released mini program',
    host('2.5.1.4'),
    settings,
    ['wx-1', '2.5.1.4', '2.5.1', 'ProdEnv', false],
    'using wx config',
  ],
  ['a packaged build', host(''), settings, ['pkg', '3.1.0.7', '3.1.0', 'AuditEnv', true], 'using pkg config'],
  ['neither', host(''), undefined, ['', '2.0.0', '2.0.0', 'TestEnv', false], 'using editor default config'],
])('the settings of %s', (_, given, packaged, expected, line) => {
  const world = new World();
  openServices(serviceList);
  world.host = given;
  globalThis.__TC_SETTINGS__ = packaged;
  const { appid, version, version3, env, automaticTest } = services.wxConfig;
  expect([appid, version, version3, env, automaticTest]).toEqual(expected);
  expect(String(world.printed.find(({ values }) => String(values).includes('using'))?.values)).toContain(line);
});
