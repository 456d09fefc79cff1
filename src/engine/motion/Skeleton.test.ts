import { beforeEach, describe, expect, test } from 'vitest';
import { World } from '../headless/World.ts';
import type { Node } from '../Node.ts';
import { make, node } from '../prefab.ts';
import { Sprite } from '../Sprite.ts';
import { clip, jump, on, sway, withEvent } from './clips.ts';
import { Skeleton, type SkeletonData } from './Skeleton.ts';

const data: SkeletonData = {
  animations: {
    idle: on('tail', sway(1)),
    happy: withEvent(on('body', jump(0.4)), { at: 0.5, emit: 'bark' }),
    lie: on(
      'body',
      clip('lie', 0.2, {
        y: [
          [0, 0],
          [1, -20],
        ],
      }),
    ),
  },
  parts: () => [node('body', {}, [make(Sprite)]), node('tail', { x: 30 })],
  skins: { skin_1003: { body: 'ui/dot', collar: 'ui/dot' } },
};

let world: World;
let dog: Skeleton;
let root: Node;
let told: string[];
beforeEach(() => {
  world = new World();
  told = [];
  dog = make(Skeleton, { data, animation: 'idle' });
  dog.completeListener = (name) => told.push(`${name} complete`);
  dog.endListener = (name) => told.push(`${name} cut`);
  root = world.loop.scene.add(node('dog', {}, [dog]));
});

describe('tracks', () => {
  test('play from the start, loop, and follow one another', async () => {
    expect(dog.getCurrent()).toBe('idle');
    await world.pass(2);
    expect(told).toEqual(['idle complete', 'idle complete']);
    dog.setAnimation(0, 'happy');
    dog.addAnimation(0, 'idle', true);
    await world.pass(0.4);
    expect([told.slice(2), dog.getCurrent()]).toEqual([['happy complete'], 'idle']);
  });
  test('queue with a delay from the start of the one before', async () => {
    dog.setAnimation(0, 'idle', true);
    dog.addAnimation(0, 'happy', false, 0.5);
    await world.pass(0.45);
    expect(dog.getCurrent()).toBe('idle');
    await world.pass(0.05);
    expect(dog.getCurrent()).toBe('happy');
  });
  test('run side by side, and each moves its own parts', async () => {
    dog.setAnimation(1, 'happy');
    await world.pass(0.25);
    expect(root.find('tail')!.angle).toBeCloseTo(4);
    expect(root.find('body')!.y).toBeGreaterThan(20);
  });
  test('an ended one keeps its last pose until another follows, mixed in by pair', async () => {
    dog.setMix('lie', 'idle', 0.2);
    dog.setAnimation(0, 'lie');
    await world.pass(1);
    const body = root.find('body')!;
    expect(body.y).toBe(-20);
    dog.setAnimation(0, 'idle', true);
    await world.pass(0.1);
    expect(body.y).toBeCloseTo(-10);
    await world.pass(0.2);
    expect(body.y).toBe(0);
    dog.setAnimation(0, 'lie');
    await world.pass(0.2);
    dog.clearTracks();
    expect([body.y, dog.getCurrent()]).toEqual([-20, null]);
    dog.setToSetupPose();
    expect(body.y).toBe(0);
  });
});

describe('whoever waits for a name hears of it', () => {
  const ends: [string, () => void, string[]][] = [
    ['complete', () => {}, ['happy complete']],
    ['complete while hidden', () => Object.assign(root, { active: false }), ['happy complete']],
    ['replaced', () => dog.setAnimation(0, 'lie'), ['happy cut', 'lie complete']],
    ['replaced by itself', () => dog.setAnimation(0, 'happy'), ['happy complete']],
    ['cut from the queue', () => dog.clearTracks(), ['happy cut', 'lie cut']],
    ['destroyed', () => root.destroy(), ['happy cut', 'lie cut']],
  ];
  test.each(ends)('%s', async (what, end, heard) => {
    dog.clearTracks();
    await world.frames(1);
    told.length = 0;
    dog.setAnimation(0, 'happy');
    if (/cut|destroyed/.test(what)) dog.addAnimation(0, 'lie');
    await world.frames(2);
    end();
    expect(told).toEqual([]);
    await world.pass(0.6);
    expect(told).toEqual(heard);
  });
  test('missing: logged, and complete in the next frame', async () => {
    dog.setAnimation(0, 'sing');
    expect(told).toEqual([]);
    await world.frames(1);
    expect(told).toEqual(['sing complete', 'idle cut']);
    expect(world.printed.at(-1)!.values).toEqual(['animation sing not found on dog']);
  });
});

test('moves on by hand while paused', async () => {
  dog.setAnimation(0, 'happy');
  dog.paused = true;
  await world.pass(1);
  expect(told).toEqual(['idle cut']);
  dog.updateAnimation(0.5);
  expect(told).toEqual(['idle cut', 'happy complete']);
});

test('sends its events, wears skins, and carries nodes on its parts', async () => {
  const heard: string[] = [];
  root.on('bark', () => heard.push('wuff'));
  dog.setAnimation(0, 'happy');
  await world.pass(0.4);
  expect(heard).toEqual(['wuff']);

  dog.setSkin('skin_1003');
  expect(root.find('body')!.getComponent(Sprite)!.frame).toBe('ui/dot');

  const hat = node('hat', { y: 5 });
  dog.attach('body/head', hat);
  root.find('body')!.x = 40;
  expect(hat.worldPosition).toEqual({ x: 40, y: 5 });
});
