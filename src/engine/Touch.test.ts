import { beforeEach, describe, expect, test } from 'vitest';
import { Camera } from './Camera.ts';
import { Component } from './Component.ts';
import { World } from './headless/World.ts';
import { Mask } from './Mask.ts';
import { Layer, Node } from './Node.ts';
import { make, node } from './prefab.ts';
import { Touch } from './Touch.ts';
import { BlockInput } from './ui/BlockInput.ts';
import { Button } from './ui/Button.ts';

let world: World;
let seen: string[];
const MIDDLE = { x: 405, y: 720 };
const log = (n: Node, ...types: string[]) => {
  for (const type of types) n.on(type, () => seen.push(`${n.name} ${type}`));
  return n;
};
const button = (name: string, size: [number, number], parts: Node[] = []) =>
  log(node(name, { size }, [make(Button), ...parts]), 'click');

beforeEach(() => {
  world = new World();
  seen = [];
  world.loop.scene.add(node('camera', {}, [make(Camera, { priority: 1 })]));
});

test('a touch reaches what is drawn last: the last camera, then the last child, cut by masks', async () => {
  const { scene } = world.loop;
  scene.add(node('estate camera', {}, [make(Camera, { layers: Layer.Estate })]));
  scene.add(button('below', [400, 400]));
  const cut = scene.add(node('window', { size: [50, 50], x: 100 }, [make(Mask), button('cut', [400, 400])]));
  scene.add(button('estate', [800, 800])).setLayerRecursive(Layer.Estate);
  await world.tap(MIDDLE);
  await world.tap({ x: 505, y: 720 });
  cut.add(node('shield', { size: [50, 50] }, [make(BlockInput)]));
  await world.tap({ x: 505, y: 720 });
  await world.tap({ x: 405, y: 1000 });
  expect(seen).toEqual(['below click', 'cut click', 'estate click']);
});

test('what is not drawn yet takes no touch from what is below', async () => {
  const { scene } = world.loop;
  scene.add(button('below', [400, 400]));
  const popup = scene.add(node('popup', {}, [button('buy', [400, 400])]));
  popup.unseen = true;
  await world.tap(MIDDLE);
  popup.unseen = false;
  await world.tap(MIDDLE);
  expect(seen).toEqual(['below click', 'buy click']);
});

test('further fingers can be kept out', () => {
  const held = world.loop.scene.add(log(node('held', { size: [100, 100] }), 'touch-start'));
  const fingers: number[] = [];
  held.on('touch-start', ({ detail }) => fingers.push(detail.fingers));
  world.touch.take('start', MIDDLE, 1);
  world.touch.take('start', MIDDLE, 2);
  Touch.multi = false;
  world.touch.take('start', MIDDLE, 3);
  expect(fingers).toEqual([1, 2]);
});

class Follower extends Component {
  protected onEnable() {
    for (const type of ['touch-start', 'touch-move', 'touch-cancel', 'touch-end'])
      this.node.on(type, () => seen.push(`${this.node.name} ${type}`), this);
  }
  protected onDisable() {
    this.node.offAll(this);
  }
}
describe('a touch is cancelled for its node and all above when the node is', () => {
  const ends: [string, (held: Node) => void][] = [
    ['hidden', (held) => Object.assign(held, { active: false })],
    ['hidden with its parent', (held) => Object.assign(held.parent!, { active: false })],
    ['taken out', (held) => held.removeFromParent()],
    ['moved to where it is hidden', (held) => new Node('nowhere').add(held)],
    ['destroyed', (held) => held.destroy()],
  ];
  test.each(ends)('%s', (_, end) => {
    const held = node('held', { size: [100, 100] }, [make(Follower)]);
    world.loop.scene.add(node('above', {}, [make(Follower), held]));
    world.touch.take('start', MIDDLE);
    end(held);
    world.touch.take('move', MIDDLE);
    world.touch.take('end', MIDDLE);
    const both = (type: string) => [`held ${type}`, `above ${type}`];
    expect(seen).toEqual([...both('touch-start'), ...both('touch-cancel')]);
  });
});

test('a touch stays with a node that is lifted to another parent', () => {
  const held = node('held', { size: [100, 100] }, [make(Follower)]);
  world.loop.scene.add(node('cell', { x: 10 }, [held]));
  const air = world.loop.scene.add(node('air', {}, [make(Follower)]));
  world.touch.take('start', MIDDLE);
  held.setParent(air);
  world.touch.take('end', { x: 0, y: 0 });
  expect(seen).toEqual(['held touch-start', 'held touch-end', 'air touch-end']);
});

test('a squeezed node is hit by nothing and gives finite places', () => {
  const flat = world.loop.scene.add(node('flat', { size: [100, 100], scale: 0 }));
  expect(flat.contains({ x: 0, y: 0 })).toBe(false);
  expect(flat.toLocal({ x: 9, y: 9 })).toEqual({ x: 0, y: 0 });
  const landed = world.loop.scene.add(node('landed', { x: 5, angle: 30 }));
  landed.setParent(flat);
  expect([landed.x, landed.scale, landed.angle]).toEqual([0, 1, 30]);
});
