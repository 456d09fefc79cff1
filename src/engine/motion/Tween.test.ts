/*
 * Drives tweens through a headless world whose clock moves only by hand, and checks the numbers
 * they leave, the order of callbacks and how their promises settle. `world.pass` runs frames of
 * 0.025 seconds, on which several counts here depend. Where one long frame is needed, a test moves
 * the timers and steps the loop itself.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { World } from '../headless/World.ts';
import { Node } from '../Node.ts';
import { stopTweens, type Tween, tween } from './Tween.ts';

let world: World;
let node: Node;
beforeEach(() => {
  world = new World();
  node = world.loop.scene.add(new Node('moved'));
});

/** how a wait ended: true, false, or "waits" */
const outcome = (wait: Promise<boolean>) => Promise.race([wait, Promise.resolve().then(() => 'waits')]);

test('moves numbers on time, also of a hidden node, and ends on them exactly', async () => {
  node.active = false;
  const ratios: number[] = [];
  const running = tween(node)
    .to(0.5, { x: 100, scale: 3 }, { easing: 'quadOut', onUpdate: (ratio) => ratios.push(ratio) })
    .start();
  await world.pass(0.25);
  // Halfway, quadOut gives 0.75, so x is 75 and the scale 1 + 2 × 0.75.
  expect([node.x, node.scaleY]).toEqual([75, 2.5]);
  // A settled promise would win the race in `outcome`, so "waits" proves this one is still
  // pending.
  expect(await outcome(running.ended)).toBe('waits');
  await world.pass(0.25);
  expect([node.x, node.scaleY, ratios.at(-1), ratios.length]).toEqual([100, 3, 1, 20]);
  expect(await running.ended).toBe(true);
});

test('a frame longer than the whole tween still ends it with exactly 1, after all its steps in order', async () => {
  const told: unknown[] = [];
  const values = { a: 0 };
  const done = tween(values)
    .to(0.1, { a: 0.7 }, { onUpdate: (ratio) => told.push(ratio) })
    .call(() => told.push('called'))
    .delay(0.2)
    .to(0.1, { a: 0.3 })
    .waitComplete();
  // Timers count milliseconds and the loop seconds. Each step hands on what it leaves of the 5
  // seconds: 4.9, 4.9 after the call, 4.7, then 4.6.
  world.timers.pass(5000);
  world.loop.step(5);
  expect(told).toEqual([1, 'called']);
  expect(values.a).toBe(0.3);
  expect(await done).toBe(true);
});

test('what passed of a frame before the start does not count', async () => {
  world.timers.pass(3000); // loading, say
  tween(node).to(1, { x: 100 }).start();
  world.timers.pass(25);
  world.loop.step(3.025);
  // Only the 0.025 seconds since the start count: 100 × 0.025.
  expect(node.x).toBeCloseTo(2.5);
});

describe('steps', () => {
  test('run side by side, go on after the longest, and lose no time', async () => {
    const other = new Node();
    tween(node)
      .parallel(tween(node).to(0.1, { x: 10 }), tween(other).to(0.3, { y: 30 }))
      .to(0.1, { x: 20 })
      .start();
    await world.pass(0.2);
    expect([node.x, Math.round(other.y)]).toEqual([10, 20]);
    await world.pass(0.15);
    expect(other.y).toBe(30);
    // The parallel step ends at 0.3 of 0.35 seconds; the 0.05 left is half the next move, from 10
    // to 20.
    expect(node.x).toBeCloseTo(15);
  });
  test('repeat', async () => {
    let rounds = 0;
    const thrice = tween(node)
      .to(0.1, { x: 1 })
      .call(() => rounds++)
      .repeat(3)
      .start();
    await world.pass(1);
    expect([rounds, await thrice.ended]).toEqual([3, true]);

    const endless = tween(node)
      .call(() => rounds++)
      .repeat()
      .start();
    await world.frames(4); // of no length, and yet the frames go on
    // A round that took no time gives the frame back, so four frames add one call each to the 3
    // from before.
    expect(rounds).toBe(7);
    endless.stop();
  });
});

describe('every wait ends', () => {
  const waits: [string, (running: Tween) => void][] = [
    ['stopped', (running) => running.stop()],
    ['stopped with all of its target', () => stopTweens(node)],
    ['its target is destroyed', () => node.destroy()],
  ];
  test.each(waits)('%s', async (_, end) => {
    const inner = tween(new Node()).to(1, { y: 1 });
    const running = tween(node).parallel(inner).start();
    await world.frames(2);
    end(running as Tween);
    // Destruction is noticed only in the next frame's pass, which then stops the inner tween too,
    // though its own target lives on.
    await world.frames(1);
    expect([await running.ended, await inner.ended]).toEqual([false, false]);
    const { x } = node;
    await world.frames(2);
    expect(node.x).toBe(x);
  });
  test('an update that throws is logged, and the tween ends all the same', async () => {
    const fail = () => {
      throw new Error('no');
    };
    const done = tween(node).to(0.05, {}, { onUpdate: fail }).call(fail).waitComplete();
    await world.pass(0.1);
    expect(await done).toBe(true);
    // Two frames of updates and one call, each guarded by itself.
    expect(world.errors).toHaveLength(3);
  });
});

test('runs again after its end, from where things are then', async () => {
  const again = tween(node).to(0.1, { x: 10 });
  await Promise.all([again.waitComplete(), world.pass(0.2)]);
  node.x = 0;
  // Starting makes a new promise, so `ended` must be read afterwards; before, it is the one
  // already settled.
  const second = again.start().ended;
  await world.pass(0.05);
  expect(node.x).toBe(5);
  await world.pass(0.05);
  expect(await second).toBe(true);
});
