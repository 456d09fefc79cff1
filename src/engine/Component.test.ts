import { beforeEach, expect, test } from 'vitest';
import { Component } from './Component.ts';
import { World } from './headless/World.ts';
import { Node } from './Node.ts';
import { make, node } from './prefab.ts';

let world: World;
const seen: string[] = [];
const since = () => seen.splice(0);
beforeEach(() => {
  world = new World();
  since();
});

class Probe extends Component {
  static override readonly type = 'test.Probe';
  tag = '';
  hidesItself = false;
  friend: Node | null = null;

  protected onLoad() {
    seen.push(`${this.tag} load`);
    if (this.hidesItself) this.node.active = false;
  }
  protected onEnable() {
    seen.push(`${this.tag} on`);
  }
  protected onDisable() {
    seen.push(`${this.tag} off`);
  }
  protected onDestroy() {
    seen.push(`${this.tag} end`);
  }
  start() {
    seen.push(`${this.tag} start`);
  }
  update() {
    seen.push(`${this.tag} update`);
  }
}

test('all below a node is loaded before anything is enabled, and hooks run only while shown', () => {
  const child = node('child', { active: false }, [make(Probe, { tag: 'child' })]);
  const shy = node('shy', {}, [make(Probe, { tag: 'shy', hidesItself: true })]);
  const top = node('top', {}, [make(Probe, { tag: 'top' }), child, shy]);
  expect(since()).toEqual([]);

  world.loop.scene.add(top);
  world.loop.step(0.025);
  expect(since()).toEqual(['top load', 'shy load', 'top on', 'top start', 'top update']);

  child.active = true;
  top.getComponent(Probe)!.enabled = false;
  world.loop.step(0.025);
  expect(since()).toEqual(['child load', 'child on', 'top off', 'child start', 'child update']);

  top.destroy();
  top.destroy();
  world.loop.step(0.025);
  expect(since()).toEqual(['child off', 'child end', 'shy end', 'top end']);
});

test('a move within the shown tree ends nothing, and a detached node may return', () => {
  const [a, b] = [world.loop.scene.add(new Node('a')), world.loop.scene.add(new Node('b', { x: 100, scale: 2 }))];
  const moved = a.add(node('moved', { x: 10, y: 5, angle: 30 }, [make(Probe, { tag: 'moved' })]));
  since();
  moved.setParent(b);
  expect(since()).toEqual([]);
  expect(moved.worldPosition.x).toBeCloseTo(10);
  expect(moved.worldPosition.y).toBeCloseTo(5);
  expect(moved.scale).toBeCloseTo(0.5);
  expect(moved.angle).toBeCloseTo(30);

  moved.removeFromParent();
  b.add(moved);
  expect(since()).toEqual(['moved off', 'moved on']);
});

test('what a loading view hands to another one begins there', () => {
  const elsewhere = world.loop.scene.add(new Node('elsewhere'));
  class Giver extends Component {
    protected onLoad() {
      elsewhere.add(this.node.children[0]!);
    }
  }
  world.loop.scene.add(node('view', {}, [new Giver(), node('background', {}, [make(Probe, { tag: 'sky' })])]));
  expect(since()).toEqual(['sky load', 'sky on']);
});

test('a mirrored and turned node keeps its picture in place when its anchor moves', () => {
  const parent = new Node('parent', { x: 100, scale: 2 });
  const card = parent.add(new Node('card', { x: 10, y: 20, size: [60, 40], angle: 90 }));
  card.scaleX = -1;
  const { box, worldBox } = card;
  expect([box.x, box.y, box.width, box.height].map(Math.round)).toEqual([-10, -10, 40, 60]);
  card.setAnchorPointKeepInPlace(0, 1);
  expect([card.anchorX, card.anchorY]).toEqual([0, 1]);
  for (const side of ['x', 'y', 'width', 'height'] as const) expect(card.worldBox[side]).toBeCloseTo(worldBox[side]);
  card.worldPosition = { x: 120, y: 40 };
  expect([card.x, card.y]).toEqual([10, 20]);
});

test('a throwing hook is logged with its place, and the frame goes on', () => {
  class Bad extends Component {
    update() {
      throw new Error('broken');
    }
  }
  world.loop.scene.add(node('bad', {}, [make(Bad), make(Probe, { tag: 'good' })]));
  since();
  world.loop.step(0.025);
  expect(since()).toEqual(['good start', 'good update']);
  expect(world.errors).toEqual([['update of Bad on bad', expect.any(Error)]]);
});

test('a place that is no number is logged, and the node stays where it is', () => {
  const placed = world.loop.scene.add(node('placed', { x: 5, y: 6 }));
  Object.assign(placed, { x: 0 / 0, y: 1 / 0 });
  expect([placed.x, placed.y, world.errors.length]).toEqual([5, 6, 2]);
});

test('what an update adds starts before its first late update', () => {
  class Late extends Probe {
    lateUpdate() {
      seen.push('late');
    }
  }
  class Adding extends Component {
    update() {
      this.node.getOrAddComponent(Late);
    }
  }
  world.loop.scene.add(node('adding', {}, [make(Adding)]));
  world.loop.step(0.025);
  expect(since()).toEqual([' load', ' on', ' start', 'late']);
});

test('nodes may be destroyed in events and loops over them, and stay away', () => {
  const parent = world.loop.scene.add(new Node('parent'));
  const children = ['a', 'b', 'c'].map((name) => parent.add(node(name, {}, [make(Probe, { tag: name })])));
  since();
  parent.on('all', () => seen.push('parent'));
  children[0]!.on('all', () => children[0]!.destroy());
  children[0]!.on('all', () => seen.push('a'));
  for (const child of parent.children) {
    child.emit('all', null, true);
    children[1]!.destroy();
  }
  expect(since()).toEqual(['a off', 'a end', 'a', 'parent', 'b off', 'b end', 'parent']);
  parent.add(children[0]!);
  expect(parent.children).toEqual([children[2]]);
});

test('a delayed call comes in the next frame or after its time, also while hidden, but not once destroyed', async () => {
  const own = world.loop.scene.add(node('own', {}, [make(Probe)])).getComponent(Probe)!;
  const calls: string[] = [];
  const soon = () => calls.push('soon');
  own.scheduleOnce(soon);
  own.scheduleOnce(soon);
  own.scheduleOnce(() => calls.push('late'), 1);
  own.node.active = false;
  await world.frames(2);
  expect(calls).toEqual(['soon']);
  await world.pass(1);
  expect(calls).toEqual(['soon', 'late']);
  own.scheduleOnce(() => calls.push('never'), 1);
  own.node.destroy();
  await world.pass(2);
  expect(calls).toEqual(['soon', 'late']);
});

test('what a component needs is on its node once, wherever it is listed', () => {
  class Special extends Probe {}
  class Needy extends Component {
    static override readonly needs = [Probe];
  }
  const special = make(Special);
  expect(node('listed', {}, [make(Needy), special]).getComponents(Probe)).toEqual([special]);
  expect(node('missing', {}, [make(Needy)]).getComponents(Probe)).toHaveLength(1);
});

test('a copy refers to its own parts and starts anew', () => {
  const inner = new Node('inner');
  const outside = new Node('outside');
  const first = world.loop.scene.add(
    node('first', { x: 7 }, [
      make(Probe, { tag: 'p', friend: inner }),
      make(Probe, { tag: 'q', friend: outside }),
      inner,
    ]),
  );
  world.loop.step(0.025);
  since();
  const copy = first.clone();
  expect(copy.x).toBe(7);
  expect(copy.getComponents<Probe>('test.Probe').map((p) => p.friend)).toEqual([copy.children[0], outside]);
  world.loop.scene.add(copy);
  expect(since()).toEqual(['p load', 'q load', 'p on', 'q on']);
});
