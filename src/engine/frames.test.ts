import { expect, test } from 'vitest';
import { type Frame, frames } from './frames.gen.ts';

const GAP = 6;

test('pictures that share a file stand apart, or their smaller copies would run into each other', async () => {
  await Promise.all(Object.values(import.meta.glob('./frames/*.gen.ts')).map((load) => load()));
  const all = Object.entries<Frame>(frames);
  const touching = all.flatMap(([name, [x, y, file, width, height]], i) =>
    all.slice(i + 1).flatMap(([other, [left, top, otherFile, otherWidth, otherHeight]]) => {
      if (file !== otherFile || (x === left && y === top)) return []; // what looks the same takes one place
      const beside = Math.max(left - x - width, x - left - otherWidth);
      const below = Math.max(top - y - height, y - top - otherHeight);
      return Math.max(beside, below) < GAP ? `${name} and ${other}` : [];
    }),
  );
  expect(touching).toEqual([]);
});
