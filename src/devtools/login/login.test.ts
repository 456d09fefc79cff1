/*
 * Tests the server chooser in the real entry scene: which environment it takes from storage, how
 * its names follow the language and what a press on a row does. Each test gets a new world with
 * fresh services, so stored choices do not carry over.
 */
import { beforeEach, expect, test } from 'vitest';
import { assetLists } from '../../app/assetLists.ts';
import { TestEntry } from '../../app/entry/TestEntry.ts';
import { serviceList } from '../../app/serviceList.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { openServices, services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import { World } from '../../engine/headless/World.ts';
import { Label } from '../../engine/Label.ts';
import { Loop } from '../../engine/Loop.ts';
import { SrvChoose } from './SrvChoose.ts';

let world: World;
beforeEach(() => {
  world = new World();
  assets.open(assetLists);
  openServices(serviceList);
});

/**
 * Storage must be filled before this is called, because the chooser reads it while the scene
 * loads.
 */
async function openChooser() {
  const scene = await assets.openScene('TestEntry');
  await world.frames(1);
  return scene.findComponent(SrvChoose)!;
}

// The last two rows test the fallback: one names a live environment, the other an environment that
// does not exist, and both end at the WX test server.
test.each([
  [null, null, 'WX-测试环境'],
  ['wx', 'DevOneEnv', 'WX-开发环境1'],
  ['android', 'PreproEnv', 'Android-预发布环境'],
  ['android', 'ProdEnv', 'WX-测试环境'],
  ['wx', 'GoneEnv', 'WX-测试环境'],
])('with %s %s stored, the chosen server is %s', async (platformName, name, display) => {
  if (platformName) world.storage.set('srv_choose_platform', platformName);
  if (name) world.storage.set('srv_choose_env_name', name);
  const { svrName } = await openChooser();
  expect([svrName.text, services.Env.DISP]).toEqual([display, display]);
  // A set with a single member proves that all platform flags agree: true for a WX server, false
  // for an Android one.
  expect(new Set(Object.values(PlatformConfig))).toEqual(new Set([display.startsWith('WX')]));
});

test('the names of the servers follow the language of the page', async () => {
  const { content, svrName } = await openChooser();
  const { langToggleGroup } = Loop.current.scene.findComponent(TestEntry)!;
  // Switching the language must rewrite the names already shown, both the chosen one and those in
  // the rows.
  langToggleGroup.toggles[1]!.isOn = true;
  const names = [svrName, ...content.findComponents(Label)].map(({ text }) => text);
  // The pattern matches any Chinese character, so an empty result means that no name was left
  // untranslated.
  expect(names.filter((name) => /\p{Script=Han}/u.test(name))).toEqual([]);
  langToggleGroup.toggles[0]!.isOn = true;
  expect(svrName.text).toBe('WX-测试环境');
});

test('the list offers no live server, and a press chooses one and closes it', async () => {
  const { node, drop, content, svrName } = await openChooser();
  const names = content.findComponents(Label).map(({ text }) => text);
  // Six rows are expected, and none may carry the word that marks a live server.
  expect([names.length, names.filter((name) => name.includes('正式'))]).toEqual([6, []]);
  expect(drop.active).toBe(false);
  node.emit('click');
  expect(drop.active).toBe(true);
  // The WX rows come first, so the fifth row already belongs to Android. The press must close the
  // list, change the name and reach storage.
  content.children[4]!.emit('click');
  expect([drop.active, svrName.text, world.storage.get('srv_choose_platform')]).toEqual([
    false,
    'Android-测试环境',
    'android',
  ]);
});
