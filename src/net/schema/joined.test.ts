import { expect, test } from 'vitest';
import { joined } from './joined.ts';

test('rooms join their entries, and none replaces that of another', () => {
  expect(joined<object>({ a: 1 }, { b: 2 })).toEqual({ a: 1, b: 2 });
  expect(() => joined<object>({ a: 1 }, { b: 2 }, { a: 3 })).toThrow('two entries for a');
});
