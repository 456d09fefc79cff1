import { beforeEach, expect, test } from 'vitest';
import { screen } from '../../engine/screen.ts';
import { instances } from '../Singleton.ts';
import { ScreenUtil } from './ScreenUtil.ts';

beforeEach(() => instances.clear());

test.each([
  [1080, 2400, 810, 1800],
  [1536, 2048, 1080, 1440],
  [390, 844, 810, 1752],
  [409, 800, 810, 1584],
])('a window of %i x %i shows %i x %i, and this stays after the first look', (width, height, w, h) => {
  screen.fit(width, height);
  expect(ScreenUtil.getRealViewportSize()).toEqual({ width: w, height: h });
  screen.fit(500, 500);
  expect(ScreenUtil.getRealViewportSize()).toEqual({ width: w, height: h });
});
