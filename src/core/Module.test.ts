/*
 * Checks that a module's name falls back to its class when none is set or it is emptied.
 */
import { expect, test } from 'vitest';
import { getClassName, Module } from './Module.ts';

test('the name of a module is its own or that of its class', () => {
  class BagModule extends Module {}
  const bag = new BagModule();
  bag.name = 'bag';
  expect([bag.name, bag.logger.tag, new BagModule().name]).toEqual(['bag', 'BagModule', 'BagModule']);
  bag.name = '';
  // Of a dotted class name the module shows the last part, while getClassName gives it whole.
  Object.defineProperty(BagModule, 'name', { value: 'merge.Bag' });
  expect(bag.name).toBe('Bag');
  expect([BagModule, bag, {}, 3, null, Object.create(null)].map(getClassName)).toEqual([
    'merge.Bag',
    'merge.Bag',
    '',
    '',
    '',
    '',
  ]);
});
