import { beforeEach, expect, test } from 'vitest';
import { World } from '../../engine/headless/World.ts';
import { AutoRetryInvoker } from './AutoRetryInvoker.ts';
import { Feature } from './Feature.ts';
import { sharedSynchronize } from './sharedSynchronize.ts';

let world: World;
beforeEach(() => {
  world = new World();
});
/** an action whose runs the test ends */
function action() {
  const runs: Feature<string>[] = [];
  const run = () => {
    const gate = new Feature<string>();
    runs.push(gate);
    return gate.get();
  };
  return { runs, run };
}
const outcomes = (calls: Promise<unknown>[]) =>
  Promise.allSettled(calls).then((all) => all.map((one) => ('value' in one ? one.value : `failed: ${one.reason}`)));

test('a gate holds its first settlement, and whoever waits finds its flags set', async () => {
  const gate = new Feature<number>();
  gate.resolve(1);
  gate.resolve(2);
  gate.reject('late');
  expect(gate.isDone).toBe(false);
  expect(await gate.get()).toBe(1);
  expect(gate).toMatchObject({ isDone: true, isSuccess: true, result: 1, isRunning: false });

  const failed = new Feature();
  failed.reject('no');
  await failed.waitDone();
  expect(failed).toMatchObject({ isDone: true, isSuccess: false, error: 'no' });
  await expect(failed.waitResult()).rejects.toBe('no');
});

test('an action that failed runs again when asked again, one that succeeded never', async () => {
  const { runs, run } = action();
  const invoker = new AutoRetryInvoker(run);
  const first = [invoker.result(), invoker.result()];
  runs[0]!.reject('line');
  expect(await outcomes(first)).toEqual(['failed: line', 'failed: line']);
  expect([runs.length, invoker.isDone, world.errors.length]).toEqual([1, false, 1]);

  invoker.invoke();
  const second = [invoker.result(), invoker.result()];
  runs[1]!.resolve('table');
  expect(await outcomes(second)).toEqual(['table', 'table']);
  expect(await invoker.result()).toBe('table');
  expect([runs.length, invoker.isDone, invoker.isSucceed]).toEqual([2, true, true]);
});

test('who asks for an action that fails before it begins is told as well', async () => {
  const invoker = new AutoRetryInvoker(() => {
    throw new Error('at once');
  });
  const told: string[] = [];
  for (let attempt = 0; attempt < 2; attempt++) {
    invoker.result().catch(({ message }) => told.push(message));
    await world.frames(1);
  }
  expect(told).toEqual(['at once', 'at once']);
});

test('who asks during a retry shares it', async () => {
  const { runs, run } = action();
  const invoker = new AutoRetryInvoker(run);
  const first = invoker.result().catch(() => invoker.result());
  runs[0]!.reject('line');
  await world.frames(1);
  expect(runs).toHaveLength(2);
  const second = invoker.result();
  runs[1]!.resolve('table');
  expect(await outcomes([first, second])).toEqual(['table', 'table']);
  expect(runs).toHaveLength(2);
});

test.each(['resolve', 'reject'] as const)(
  'calls of one key share a run, and the key is free after it: %s',
  async (end) => {
    const { runs, run } = action();
    const shared = () => sharedSynchronize('card:summary', run);
    const calls = [shared(), shared().finally(() => void shared().catch(() => {})), sharedSynchronize('other', run)];
    expect(runs).toHaveLength(2);
    for (const gate of runs) gate[end]('x');
    const text = end === 'resolve' ? 'x' : 'failed: x';
    expect(await outcomes(calls)).toEqual([text, text, text]);
    expect(runs).toHaveLength(3);
    runs[2]!.resolve('done');
    await world.frames(1);

    const broken = () => {
      throw new Error('at once');
    };
    await expect(sharedSynchronize('card:summary', broken)).rejects.toThrow('at once');
    const next = shared();
    runs[3]!.resolve('again');
    expect(await next).toBe('again');
  },
);
