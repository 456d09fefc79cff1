import { beforeEach, expect, test } from 'vitest';
import { assetLists } from '../../app/assetLists.ts';
import { serviceList } from '../../app/serviceList.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { openServices, services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import { World } from '../../engine/headless/World.ts';
import { Label } from '../../engine/Label.ts';
import { jump } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { ProgressBar } from '../../ui/progress/ProgressBar.ts';
import { LoadingView } from './LoadingView.ts';
import { SrvChoose } from './SrvChoose.ts';

let world: World;
beforeEach(() => {
  world = new World();
  assets.open(assetLists);
  openServices(serviceList);
});

async function openChooser() {
  const scene = await assets.openScene('TestEntry');
  await world.frames(1);
  return scene.findComponent(SrvChoose)!;
}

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
  expect(new Set(Object.values(PlatformConfig))).toEqual(new Set([display.startsWith('WX')]));
});

test('the list offers no live server, and a press chooses one and closes it', async () => {
  const { node, drop, content, svrName } = await openChooser();
  const names = content.findComponents(Label).map(({ text }) => text);
  expect([names.length, names.filter((name) => name.includes('正式'))]).toEqual([6, []]);
  expect(drop.active).toBe(false);
  node.emit('click');
  expect(drop.active).toBe(true);
  content.children[4]!.emit('click');
  expect([drop.active, svrName.text, world.storage.get('srv_choose_platform')]).toEqual([
    false,
    'Android-测试环境',
    'android',
  ]);
});

test('the loading view comes in, counts forwards and goes', async () => {
  const [lbProgressNumber, lbProgressMsg] = [make(Label), make(Label)];
  const progressBar = make(ProgressBar);
  const [boxProgress, boxProgressMsg] = [node('box', {}, [lbProgressNumber]), node('message', {}, [lbProgressMsg])];
  const skeleton = make(Skeleton, { data: { animations: { Enter: jump(1), Exit: jump(1) } } });
  const parts = { progressBar, boxProgress, boxProgressMsg, lbProgressNumber, lbProgressMsg, skeleton };
  const view = make(LoadingView, parts);
  const figure = node('figure', {}, [skeleton]);
  world.loop.scene.add(
    node('loading', {}, [view, figure, node('bar', {}, [progressBar]), boxProgress, boxProgressMsg]),
  );
  const shown = () => [boxProgress.active, progressBar.node.active, boxProgressMsg.active];

  let isShown = false;
  view.showAsync('Loading', () => {
    isShown = true;
  });
  await world.pass(0.9);
  expect([isShown, ...shown()]).toEqual([false, false, false, false]);
  await world.pass(0.3);
  expect([isShown, ...shown()]).toEqual([true, true, true, true]);
  view.setProgress(0.456);
  await world.pass(10);
  view.setProgress(0.2);
  expect([lbProgressNumber.text, progressBar.progress > 0.4]).toEqual(['45%', true]);
  view.setMessage('');
  expect(shown()).toEqual([true, true, false]);
  view.hideAsync();
  expect(shown()).toEqual([false, true, false]);
});
