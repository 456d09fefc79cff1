import { expect, test } from 'vitest';
import { DrawOrder } from './DrawOrder.ts';
import { World } from './headless/World.ts';
import { Label, RichText } from './Label.ts';
import type { Node } from './Node.ts';
import { make, node } from './prefab.ts';
import { Sprite } from './Sprite.ts';

const picture = { width: 60, height: 30 };

test.each([
  ['a node without a size takes its picture’s', { frame: picture }, [0, 0], [60, 30]],
  ['a given size stays', { frame: picture }, [10, 10], [10, 10]],
  ['unless the picture’s own is asked for', { frame: picture, sizeMode: 'raw' as const }, [10, 10], [60, 30]],
])('%s', (_, fields, size, expected) => {
  const world = new World();
  const shown = world.loop.scene.add(node('sprite', { size: size as [number, number] }, [make(Sprite, fields)]));
  expect([shown.width, shown.height]).toEqual(expected);
});

test('labels size their nodes, marks not counted', () => {
  const world = new World();
  const size = (label: Label, width = 0) => {
    const { height, width: w } = world.loop.scene.add(node('label', { size: [width, 5] }, [label]));
    return [w, height];
  };
  const plain = size(make(Label, { text: '你好', fontSize: 20 }));
  expect(plain[0]).toBe(40);
  expect(size(make(RichText, { text: '<color=#ffffff>你</color>好', fontSize: 20 }))).toEqual(plain);
  expect(size(make(Label, { text: '你好你好', fontSize: 20, overflow: 'grow' }), 40)).toEqual([40, plain[1]! * 2]);
  expect(size(make(Label, { text: '你好你好', fontSize: 20, overflow: 'shrink' }), 40)).toEqual([40, 5]);
  const label = make(Label, { text: '你', fontSize: 20 });
  size(label);
  label.text = '你好吗';
  expect(label.node.width).toBe(60);
});

test('a drawing order by index is made anew only on notice', () => {
  const indexes = new Map<Node, number>();
  class ByIndex extends DrawOrder {
    indexOf = (of: Node) => indexes.get(of) ?? 0;
  }
  const world = new World();
  const order = make(ByIndex);
  const [a, b, c] = [node('a', {}), node('b', {}), node('c', {})];
  indexes.set(a, 1);
  b.add(c);
  const names = () => order.sorted.map(({ name }) => name).join('');
  world.loop.scene.add(node('root', {}, [order, a, b]));
  expect(names()).toBe('bca');
  indexes.set(b, 2);
  expect(names()).toBe('bca');
  order.changed();
  expect(names()).toBe('cab');
});
