/*
 * Checks the easing curves by number, by name and by shape: the numbered ones against their order
 * and known values, the drawn ones against fixed points and a limit on how steep they may be.
 */
import { describe, expect, test } from 'vitest';
import { curves, EasingMapping, EasingType, easingOf } from './easing.ts';

describe('the numbered curves', () => {
  test('are 43, from linear to bounceOutIn, and all run from 0 to 1', () => {
    expect(EasingMapping).toHaveLength(43);
    // Samples from the start, middle and end pin the order, since a curve put in between would
    // shift the later numbers.
    expect([EasingType[0], EasingType[12], EasingType[31], EasingType[42]]).toEqual([
      'linear',
      'quintInOut',
      'smooth',
      'bounceOutIn',
    ]);
    for (const [number, ease] of EasingMapping.entries()) {
      expect(ease(0), EasingType[number]).toBeCloseTo(0, 3);
      expect(ease(1), EasingType[number]).toBeCloseTo(1, 3);
    }
  });
  // The OutIn curves join two halves at 0.5: quadOutIn at 0.25 is quadOut(0.5) / 2 = 0.375, and at
  // 0.75 it is 0.5 + quadIn(0.5) / 2 = 0.625.
  test.each([
    ['quadIn', 0.5, 0.25],
    ['quadOut', 0.5, 0.75],
    ['cubicInOut', 0.25, 0.0625],
    ['sineOut', 0.5, Math.SQRT1_2],
    ['expoIn', 0.5, 2 ** -5],
    ['circIn', 0.6, 0.2],
    ['elasticOut', 0.2, 1.25],
    ['backIn', 0.5, -0.0876975],
    ['bounceOut', 1 / 2.75, 1],
    ['fade', 0.25, 0.103515625],
    ['quadOutIn', 0.25, 0.375],
    ['quadOutIn', 0.75, 0.625],
  ] as const)('%s of %f', (name, t, value) => {
    expect(easingOf(name)(t)).toBeCloseTo(value, 5);
  });
});

test('the drawn curves pass through the points that their users rely on', () => {
  const { box_reward, move, lean, crystal } = curves;
  for (const curve of [box_reward, move]) expect([curve(0), curve(1)]).toEqual([0, 1]);
  expect([lean(0), lean(1)]).toEqual([0, 0]);
  expect([crystal(0), crystal(0.4), crystal(1)]).toEqual([0, 1, 0]);
  // Just before its peak the curve must already be near 1, so it can't jump there.
  expect(crystal(0.399)).toBeCloseTo(1, 3);
  for (const curve of Object.values(curves))
    for (let t = 0; t < 1; t += 0.01) expect(Math.abs(curve(t + 0.01) - curve(t)), 'no leap').toBeLessThan(0.06);
});
