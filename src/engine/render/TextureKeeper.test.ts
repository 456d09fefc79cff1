import type { TextureSource } from 'pixi.js';
import { expect, test } from 'vitest';
import { frame } from '../frame.ts';
import { TextureKeeper } from './TextureKeeper.ts';

test('what a view has asked for stays until its other pictures have come over a slow line', () => {
  const keeper = new TextureKeeper(1000, 1000);
  const keep = () => {
    const source = {
      pixelWidth: 10,
      pixelHeight: 15,
      destroyed: false,
      destroy: () => Object.assign(source, { destroyed: true }),
    };
    return keeper.keep(source as unknown as TextureSource);
  };
  const [shown, asked] = [keep(), keep()];
  const pass = (seconds: number) => {
    frame.count += seconds * frame.rate;
    shown.use();
    keeper.freeUnused();
  };
  pass(2);
  expect(asked.isFree).toBe(false);
  pass(1);
  expect([shown.isFree, asked.isFree]).toEqual([false, true]);
});
