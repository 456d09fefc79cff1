import { expect, test } from 'vitest';
import { World } from './headless/World.ts';
import { Node, NodeEvent } from './Node.ts';

test('listeners count once per handler and receiver, and one that was dropped hears nothing more', () => {
  const heard: string[] = [];
  const node = new Node();
  class View {
    constructor(readonly name: string) {}
    hear({ type }: NodeEvent) {
      heard.push(`${this.name} ${type}`);
      node.offAll(b);
    }
  }
  const [a, b] = [new View('a'), new View('b')];
  for (const view of [a, a, b]) node.on('news', view.hear, view);
  node.once('more', a.hear, a);
  for (const type of ['news', 'more', 'more']) node.emit(type);
  expect(heard).toEqual(['a news', 'a more']);
  node.off('news', a.hear, a);
  expect(node.listenerCount).toBe(0);
});

test('an event rises until it is stopped, past listeners that throw, and can be sent again', () => {
  const world = new World();
  const heard: string[] = [];
  const [top, middle, low] = ['top', 'middle', 'low'].map((name) => new Node(name));
  top!.add(middle!).add(low!);
  for (const node of [top!, middle!, low!]) node.on('news', ({ detail }) => heard.push(`${node.name} ${detail}`));
  low!.on('news', () => {
    throw new Error('no');
  });
  const event = new NodeEvent('news', 1, true);
  low!.dispatch(event);
  event.detail = 2;
  const stop = (sent: NodeEvent) => {
    sent.stopped = true;
  };
  middle!.on('news', stop);
  low!.dispatch(event);
  middle!.off('news', stop);
  event.bubbles = false;
  middle!.dispatch(event);
  expect(heard).toEqual(['low 1', 'middle 1', 'top 1', 'low 2', 'middle 2', 'middle 2']);
  expect(world.errors.map(([place]) => place)).toEqual(Array(2).fill('listener of "news" on top/middle/low'));
});
