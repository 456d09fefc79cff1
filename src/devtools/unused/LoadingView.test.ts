import { expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { openServices } from '../../core/services.ts';
import { World } from '../../engine/headless/World.ts';
import { Label } from '../../engine/Label.ts';
import { jump } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { ProgressBar } from '../../ui/progress/ProgressBar.ts';
import { LoadingView } from './LoadingView.ts';

test('the loading view comes in, counts forwards and goes', async () => {
  const world = new World();
  openServices(serviceList);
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
