import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { openServices } from '../../core/services.ts';
import { World } from '../../engine/headless/World.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { jump, pop, shake } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { AnimationHelperAsync } from './AnimationHelperAsync.ts';
import { AutoPlay } from './AutoPlay.ts';
import { FrameAnimation } from './FrameAnimation.ts';
import { SpineWrapper } from './SpineWrapper.ts';
import { TweenUtils } from './TweenUtils.ts';

let world: World;
let ended: string[];
const show = (shown: Node) => world.loop.scene.add(shown);
const note = (name: string, wait: Promise<unknown>) => void wait.then(() => ended.push(name));

beforeEach(() => {
  world = new World();
  openServices(serviceList);
  ended = [];
});

test('whoever waits for an animation goes on, however it ends', async () => {
  const skeleton = make(Skeleton, { data: { animations: { jump: jump(1), shake: shake(2) } } });
  const at = show(node('dog', { active: false }, [skeleton]));
  const spine = new SpineWrapper('dog', skeleton);
  note('missing', spine.setAnimationAsync(0, 'fly'));
  await world.frames(1);
  expect(ended.splice(0)).toEqual(['missing']);
  expect(at.active).toBe(true);

  note('first', spine.setAnimationAsync(0, 'jump'));
  note('second', spine.setAnimationAsync(1, 'jump'));
  note('queued', spine.addAnimationAsync(1, 'shake'));
  await world.pass(1.1);
  expect(ended.splice(0).sort()).toEqual(['first', 'second']);
  await world.pass(2);
  expect(ended.splice(0)).toEqual(['queued']);

  note('replaced', spine.setAnimationAsync(0, 'shake'));
  note('destroyed', spine.setAnimationAsync(0, 'jump'));
  await world.frames(2);
  expect(ended).toEqual(['replaced']);
  at.destroy();
  await world.frames(2);
  expect(ended).toEqual(['replaced', 'destroyed']);
});

test('mixes every two of the named animations both ways', () => {
  const mixes: string[] = [];
  const skeleton = { setMix: (...mix: unknown[]) => mixes.push(mix.join()) } as unknown as Skeleton;
  const spine = new SpineWrapper('dog', skeleton);
  spine.setMixAll(0.2, 'a');
  spine.setMixAll(0.2, 'a', 'b', 'c');
  expect(mixes.sort()).toEqual(['a,b', 'a,c', 'b,a', 'b,c', 'c,a', 'c,b'].map((pair) => `${pair},0.2`));
});

test('a node follows a polyline at one speed', async () => {
  const at = show(node('crystal', {}));
  const points = [
    [0, 0],
    [30, 0],
    [30, 10],
  ].map(([x, y]) => ({ x: x!, y: y! }));
  TweenUtils.TweenPoints(at, 4, points).start();
  const seen: [number, number][] = [];
  for (const seconds of [1.5, 1.5, 0.5, 1]) {
    await world.pass(seconds);
    seen.push([Math.round(at.x), Math.round(at.y)]);
  }
  expect(seen).toEqual([
    [15, 0],
    [30, 0],
    [30, 5],
    [30, 10],
  ]);
  TweenUtils.TweenPoints(at, 1, [{ x: 5, y: 6 }]).start();
  await world.pass(1.1);
  expect([at.x, at.y]).toEqual([5, 6]);
  expect(() => TweenUtils.TweenPoints(at, 1, [])).toThrow('[TweenUtils] tween points paths can not be empty.');
});

test('pictures follow each other in wall-clock time while they are shown', async () => {
  const frames = make(FrameAnimation, { spriteFrames: ['ui/dot', null, 'ui/cell'], frameInterval: 0.01 });
  const at = show(node('film', {}, [make(Sprite), frames]));
  const seen: unknown[] = [];
  const picture = () => at.getComponent(Sprite)!.frame;
  for (let i = 0; i < 4; i++) {
    seen.push(picture());
    await world.pass(0.02);
  }
  expect(seen).toEqual(['ui/dot', 'ui/dot', 'ui/cell', 'ui/dot']);
  frames.frameInterval = 1;
  await world.pass(2.5);
  expect(picture()).toBe('ui/cell');
  at.active = false;
  expect(world.timers.count).toBe(0);
});

test('clips are awaited by name', async () => {
  const helper = make(AnimationHelperAsync);
  show(node('panel', {}, [make(Animation, { clips: { pop: pop(0.3) } }), helper]));
  note(
    'missing',
    helper.playAsync('fall', () => ended.push('never')),
  );
  note(
    'popped',
    helper.playAsync('pop', () => ended.push('callback')),
  );
  await world.pass(0.2);
  expect(ended).toEqual(['missing']);
  await world.pass(0.2);
  expect(ended).toEqual(['missing', 'callback', 'popped']);
});

test.each([
  [2, false],
  [-1, true],
])('the first clip plays by itself %i times', async (playTimes, goesOn) => {
  const animation = make(Animation, { clips: { shake: shake(0.5), pop: pop(9) } });
  show(node('bell', {}, [animation, make(AutoPlay, { animation, playTimes })]));
  await world.pass(0.9);
  expect(animation.isPlaying).toBe(true);
  await world.pass(0.3);
  expect(animation.isPlaying).toBe(goesOn);
});
