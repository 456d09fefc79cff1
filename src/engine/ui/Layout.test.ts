import { expect, test } from 'vitest';
import { make, node } from '../prefab.ts';
import { Layout } from './Layout.ts';

test('lists within a list take their lengths before it places them', () => {
  const list = () =>
    node('list', { size: [100, 0] }, [make(Layout, { grows: true }), node('row', { size: [100, 60] })]);
  const lists = [list(), list(), list()];
  const all = node('all', { size: [100, 0] }, [make(Layout, { gap: 10, grows: true }), ...lists]);
  all.getComponent(Layout)!.apply();
  expect([all.height, ...lists.map(({ y }) => y)]).toEqual([200, 70, 0, -70]);
});
