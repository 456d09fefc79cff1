import { afterEach, expect, test, vi } from 'vitest';
import { runFrames } from './runFrames.ts';

afterEach(() => vi.unstubAllGlobals());

test('frames last 25 ms, and none less than no time, although each begins before the clock is read', () => {
  let [run, show] = [(_now: number) => {}, () => {}];
  vi.stubGlobal('requestAnimationFrame', (next: typeof run) => {
    run = next;
  });
  vi.stubGlobal('document', { hidden: false, addEventListener: (_: string, shown: typeof show) => (show = shown) });
  vi.spyOn(performance, 'now').mockReturnValue(1007);
  const lengths: number[] = [];
  runFrames({ step: (seconds) => lengths.push(Math.round(seconds * 1000)) });
  for (const now of [1000, 1010, 1020, 1030, 1040, 1050]) run(now);
  vi.spyOn(performance, 'now').mockReturnValue(9007);
  show();
  for (const now of [9000, 9010, 9020, 9030]) run(now);
  expect(lengths).toEqual([0, 30, 20, 0, 30]);
});
