/*
 * Runs the effect and estate commands against a real stage opened by openTheatre, and steps the
 * world's clock by hand. A command is started without awaiting it, the world is moved on, and the
 * stage is inspected midway. world.finish then gives the command a limited time to end, so one
 * that hangs fails its test. Each test gets a fresh theatre.
 */
import { beforeEach, expect, test } from 'vitest';
import { openTheatre } from '../../../app/testing/openTheatre.ts';
import { jump, shake } from '../../../engine/motion/clips.ts';
import { Skeleton } from '../../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { CameraMoveCommand } from '../estate/CameraMoveCommand.ts';
import { EstateUnitSetCommand } from '../estate/EstateUnitSetCommand.ts';
import { PlayAnimationCommand } from './PlayAnimationCommand.ts';
import { PlaySpineCommand, SpineAnim } from './PlaySpineCommand.ts';

let theatre: Awaited<ReturnType<typeof openTheatre>>;
beforeEach(async () => {
  theatre = await openTheatre();
});
/**
 * A function, because the theatre is replaced before each test.
 */
const stage = () => theatre.context.estateStageCtrl!.node;
const bird = prefab(() =>
  node('bird', {}, [make(Skeleton, { data: { animations: { hop: jump(1), sing: shake(0.5) } } })]),
);

test('a figure comes for its animations, and is kept for the next time', async () => {
  const { context, world } = theatre;
  const animations = [
    new SpineAnim({ animation: 'hop', delaySec: 0.5 }),
    new SpineAnim({ animation: 'sing', playTimes: 2 }),
  ];
  const command = make(PlaySpineCommand, {
    spinePrefab: bird,
    isAutoDestroy: false,
    setPositionTo: { x: 3, y: 4 },
    animations,
  });
  const first = command.execute(context);
  // The command's body starts only after an awaited delay, even one of zero, so the figure is
  // there one frame later.
  await world.frames(1);
  const figure = stage().find('bird')!;
  // Placed and on the stage's layer, but hidden until the 0.5 s delay of its first animation is
  // over.
  expect([figure.active, figure.x, figure.y, figure.layer]).toEqual([false, 3, 4, stage().layer]);
  await world.pass(0.6);
  expect([figure.active, figure.getComponent(Skeleton)!.getCurrent()]).toEqual([true, 'hop']);
  // About 1.9 s in, hop has given way to sing.
  await world.pass(1.3);
  expect(figure.getComponent(Skeleton)!.getCurrent()).toBe('sing');
  await world.finish(first, 1);
  // With isAutoDestroy off, the figure has left the stage for the pool.
  expect(stage().find('bird')).toBeNull();

  const second = command.execute(context);
  await world.frames(1);
  // The same object comes back, not merely another bird.
  expect(stage().find('bird')).toBe(figure);
  await world.pass(1);
  // Destroyed about 1 s in, with animations still to come; the command must end all the same.
  figure.destroy(); // nobody waits for what is gone
  await world.finish(second, 0.5);
});

test('a story goes on past what the stage lacks', async () => {
  const { context, world } = theatre;
  const clip = jump(9);
  // One command for each thing that can be lacking: an unknown clip name, an unknown target, no
  // asset or path, and a node without a skeleton.
  const commands = [
    make(PlayAnimationCommand, { targetPath: 'ground', animationClipName: 'nothing' }),
    make(PlayAnimationCommand, { targetPath: 'nowhere', animationClip: clip }),
    make(PlaySpineCommand, { spinePrefab: null }),
    make(PlaySpineCommand, {
      spinePrefab: null,
      spinePath: 'ground',
      animations: [new SpineAnim({ animation: 'hop' })],
    }),
  ];
  // They must resolve, not reject: a single failure would make Promise.all fail.
  await world.finish(Promise.all(commands.map((command) => command.execute(context))), 0.1);
  const told = world.errors.join();
  for (const what of [
    'animation clip not set',
    'target node not found',
    'Spine asset not set',
    'Skeleton not found in Node ground',
  ])
    expect(told).toContain(what);

  const played = make(PlayAnimationCommand, { targetPath: 'ground', animationClip: clip }).execute(context);
  await world.pass(0.5);
  // The clip is still playing when its node goes, and the wait for it must end too.
  stage().find('ground')!.destroy();
  await world.finish(played, 0.2);
});

test('the camera moves and zooms in its time, and at once after a skip; a unit shows the look that it is given', async () => {
  const { context, world } = theatre;
  const { cameraCtrl } = context;
  const to = (x: number) => make(CameraMoveCommand, { moveToPosition: { x, y: 10 }, duration: 1 }).execute(context);
  const move = to(100);
  // At 0.9 s of a 1 s move the camera is still short of 100; the next 0.3 s bring it there.
  await world.pass(0.9);
  expect(cameraCtrl.node.x).toBeLessThan(100);
  await world.finish(move, 0.3);
  expect([cameraCtrl.node.x, cameraCtrl.node.y]).toEqual([100, 10]);
  context.isSkip = true;
  // The limit of 0.03 s leaves no room for the 1 s tween.
  await world.finish(to(-50), 0.03);
  expect(cameraCtrl.node.x).toBe(-50);

  const unit = context.estateStageCtrl!.getUnitById('arch')!;
  make(EstateUnitSetCommand, { unitId: 'arch', skinId: 2, level: 1 }).execute(context);
  expect([unit.skinId, unit.level, unit.data!.curSkinId]).toEqual([2, 1, 2]);
  // An instant command throws directly instead of rejecting, so the call is wrapped in a function.
  expect(() => make(EstateUnitSetCommand, { unitId: 'moon base' }).execute(context)).toThrow('there is no unit');
});
