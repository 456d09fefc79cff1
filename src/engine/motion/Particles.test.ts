import { beforeEach, expect, test } from 'vitest';
import { frame, phases } from '../frame.ts';
import { World } from '../headless/World.ts';
import { make, node } from '../prefab.ts';
import { burst, glitter, Particles } from './Particles.ts';
import { Trail } from './Trail.ts';
import { tween } from './Tween.ts';

let world: World;
beforeEach(() => {
  world = new World();
});

test('a burst comes at once, can begin anew, and removes itself, even hidden', async () => {
  const particles = make(Particles, { data: burst({ count: 10 }), removesItself: true });
  const root = world.loop.scene.add(node('burst', {}, [particles]));
  await world.frames(2);
  expect(particles.dots).toHaveLength(10);
  expect(particles.dots.some(({ x, y }) => Math.hypot(x, y) > 5)).toBe(true);
  await world.pass(0.5);
  particles.restart();
  await world.frames(1);
  expect(particles.dots).toHaveLength(10);
  root.active = false;
  await world.pass(1);
  expect([root.isValid, phases.update.size]).toEqual([false, 0]);
});

test('a stream goes on until it is stopped, and stays behind what flies', async () => {
  const particles = make(Particles, { data: glitter({ count: 40, speed: [0, 0], radius: 0 }) });
  const root = world.loop.scene.add(node('flying', {}, [particles]));
  await world.pass(1);
  const live = particles.dots.length;
  expect(live).toBeGreaterThan(10);
  root.x = 500;
  await world.frames(1);
  expect(particles.dots[0]!.x).toBeCloseTo(-500);
  particles.stop();
  await world.pass(1);
  expect(particles.dots).toHaveLength(0);
});

test('a trail follows a flight and goes when it rests', async () => {
  const trail = make(Trail);
  const root = world.loop.scene.add(node('flying', {}, [trail]));
  await world.frames(2);
  expect(trail.dots).toHaveLength(0);
  tween(root).to(1, { x: 800 }).start();
  await world.pass(0.5);
  const { length } = trail.dots;
  expect(length).toBeGreaterThan(15);
  expect(length).toBeLessThan((800 * trail.seconds) / trail.gap + 5);
  expect(trail.dots[0]!.alpha).toBeGreaterThan(trail.dots.at(-1)!.alpha);
  expect(trail.dots.every(({ x }) => x <= 0)).toBe(true);
  await world.pass(0.5 + trail.seconds + 2 / frame.rate);
  expect(trail.dots).toHaveLength(0);
});
