import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../app/serviceList.ts';
import { type Asset, assets } from '../engine/assets/assets.ts';
import { Component } from '../engine/Component.ts';
import { World } from '../engine/headless/World.ts';
import type { NodeEvent } from '../engine/Node.ts';
import { make, node, type Prefab, prefab } from '../engine/prefab.ts';
import { Feature } from './async/Feature.ts';
import { BaseComponent } from './BaseComponent.ts';
import { DirtyFlagValidator } from './DirtyFlagValidator.ts';
import { EVT } from './EVT.ts';
import { LazyLoadAsset } from './LazyLoadAsset.ts';
import { openServices, services } from './services.ts';

let world: World;
/** the loads of "slow/view", which the tests end */
let loads: Feature<{ default: Prefab }>[];
const view = () => ({ default: prefab(() => node('view', {})) });

class View extends BaseComponent {
  readonly seen: unknown[] = [];
  override onValidate(flags: number) {
    this.seen.push(flags);
    if (flags === 99) throw new Error('broken');
  }
}
class Folded extends DirtyFlagValidator(Component) {
  readonly seen: unknown[] = [];
  override onValidate(flags: number) {
    this.seen.push(flags);
    if (flags === 99) throw new Error('broken');
  }
}

beforeEach(() => {
  world = new World();
  openServices(serviceList);
  loads = [];
  const load = () => {
    const gate = new Feature<{ default: Prefab }>();
    loads.push(gate);
    return gate.get();
  };
  assets.open({ sounds: { tap: '/tap.wav' }, prefabs: { 'slow/view': load } });
});
const show = <C extends Component>(component: C): C => {
  world.loop.scene.add(node('place', {}, [component]));
  return component;
};

test.each([
  ['BaseComponent', () => new View()],
  ['the mixin', () => new Folded()],
])('all changes of a frame make one refresh in the next: %s', async (_, create) => {
  const component = show(create());
  for (const bits of [1, 2, 4]) component.setDirtyFlag(bits);
  expect(component.seen).toEqual([]);
  await world.frames(1);
  expect(component.seen.splice(0)).toEqual([7]);

  // also when they come while a frame runs
  class Changer extends Component {
    update() {
      component.setDirtyFlag(8);
    }
    lateUpdate() {
      component.setDirtyFlag(16);
      this.enabled = false;
    }
  }
  show(new Changer());
  await world.frames(3);
  expect(component.seen.splice(0)).toEqual([24]);

  component.setDirtyFlag(0);
  await world.frames(2);
  expect(component.seen).toEqual([]);
  component.setDirtyFlag(99);
  await world.frames(1);
  component.setDirtyFlag(1);
  await world.frames(1);
  expect(component.seen).toEqual([99, 1]);
  expect(world.errors).toHaveLength(1);
  expect([component.isDirty(6, 2), component.isDirty(6, 1)]).toEqual([true, false]);
});

test('the refresh can be paused, resumed and had at once', async () => {
  const component = show(new View());
  component.setDirtyFlag(1);
  component.pauseValidate();
  component.setDirtyFlag(2);
  component.validateNow();
  await world.frames(2);
  expect(component.seen).toEqual([]);
  component.resumeValidate();
  component.validateNow();
  expect(component.seen).toEqual([3]);
  await world.frames(2);
  expect(component.seen).toEqual([3]);
});

test('bus listeners end with the view, and its own events go up the tree', () => {
  const { eventMgr } = services;
  const component = show(new View());
  const before = eventMgr.listenerCount;
  const heard: unknown[] = [];
  component.onEvent(EVT.CS_LOGIN_SUCCESS, function (this: unknown) {
    heard.push(this);
  });
  component.onEvent(EVT.BOARD_CHANGE, (board) => heard.push(board), undefined, true);
  eventMgr.emit(EVT.CS_LOGIN_SUCCESS);
  eventMgr.emit(EVT.BOARD_CHANGE, 1);
  world.loop.scene.on('bought', ({ detail }: NodeEvent) => heard.push(detail));
  component.dispatchCustomEvent('bought', 5);
  component.node.destroy();
  eventMgr.emit(EVT.CS_LOGIN_SUCCESS);
  expect(heard).toEqual([component, 1, 5]);
  expect(eventMgr.listenerCount).toBe(before);
});

test('a loaded asset is held once for as long as the node lives', async () => {
  const component = show(new View());
  const sound = (await component.loadResourceAsync('tap'))!;
  component.addAutoReleaseAsset(sound, null, sound);
  component.addAutoReleaseAssets([sound]);
  expect(assets.countOf(sound)).toBe(1);
  expect(await component.loadUUIDAsync('nothing')).toBeNull();

  const other = show(new View());
  other.loadResource('tap', () => false);
  await world.frames(1);
  expect(assets.countOf(sound)).toBe(1);
  component.node.destroy();
  expect(assets.held).toBe(0);

  const hidden = show(new View());
  hidden.node.active = false;
  await hidden.loadResourceAsync('tap');
  expect(assets.held).toBe(1);
  hidden.node.destroy();
  expect(assets.held).toBe(0);
});

test('nothing stays held for a view that ends on its own load, nor is an asset let go that was not held', async () => {
  const leaving = show(new View());
  leaving.loadResource('tap', () => leaving.node.destroy());
  await world.frames(1);
  expect(assets.held).toBe(0);

  const early = show(new View());
  const lazy = view().default;
  assets.open({ prefabs: { lazy: async () => ({ default: lazy }) } });
  early.addAutoReleaseAsset(lazy);
  assets.retain(await assets.load('lazy'));
  early.node.destroy();
  expect(assets.countOf(lazy)).toBe(1);
});

test('a view that was destroyed hears nothing of its loads', async () => {
  const component = show(new View());
  const heard: (Asset | null)[] = [];
  component.loadResource('slow/view', (_, asset) => heard.push(asset));
  component.loadResourceAsync('slow/view').then((asset) => heard.push(asset));
  component.node.destroy();
  component.loadResource('tap', (_, asset) => heard.push(asset));
  loads[0]!.resolve(view());
  await world.frames(2);
  expect(heard).toEqual([]);
  expect(assets.held).toBe(0);
});

test('a lazy view is loaded once for all who ask, dropped, and made again from what is held', async () => {
  const lazy = show(make(LazyLoadAsset, { _assetUUID: 'slow/view' }));
  const both = Promise.all([lazy.loadAsync(), lazy.loadAsync()]);
  expect(lazy.isLoading('slow/view')).toBe(true);
  expect(lazy.isLoading('other')).toBe(false);
  loads[0]!.resolve(view());
  const [first, second] = await both;
  expect([first === second, first!.parent === lazy.node, lazy.isLoaded]).toEqual([true, true, true]);
  expect(await lazy.loadAsync()).toBe(first);

  lazy.destroyLazy();
  expect([first!.isValid, lazy.prefabInstance, assets.held]).toEqual([false, null, 1]);
  const third = await lazy.loadAsync();
  expect([third!.isValid, third === first, loads.length]).toEqual([true, false, 1]);
  lazy.destroyAndReleaseAsset();
  expect([third!.isValid, assets.held]).toEqual([false, 0]);
});

test('a lazy view that failed gives none, and the next who asks gets it', async () => {
  const lazy = show(make(LazyLoadAsset, { _assetUUID: 'slow/view' }));
  const failed = Promise.all([lazy.loadAsync(), lazy.loadAsync()]);
  loads[0]!.reject('line');
  expect(await failed).toEqual([null, null]);
  expect(world.errors).toEqual([['line']]);

  const changed = lazy.loadAsync();
  lazy._assetUUID = 'tap';
  loads[1]!.resolve(view());
  expect([await changed, lazy.isLoaded]).toEqual([null, false]);

  lazy._assetUUID = 'slow/view';
  const good = await lazy.loadAsync();
  expect(good).toBe(lazy.prefabInstance);
  expect(await show(new LazyLoadAsset()).loadAsync()).toBeNull();
});

test('whoever waits for a lazy view that is dropped or destroyed meanwhile goes on', async () => {
  const lazy = show(make(LazyLoadAsset, { _assetUUID: 'slow/view' }));
  const dropped = lazy.loadAsync();
  lazy.destroyAndReleaseAsset();
  loads[0]!.resolve(view());
  expect(await dropped).toBe(lazy.prefabInstance);

  assets.open({ prefabs: { 'slow/view': () => loads[1]!.get() } });
  loads[1] = new Feature();
  const other = show(make(LazyLoadAsset, { _assetUUID: 'slow/view' }));
  const waiting = other.loadAsync();
  other.node.destroy();
  loads[1].resolve(view());
  expect(await waiting).toBeNull();
});

test('a copy refreshes itself, and its end leaves the listeners of the original alone', async () => {
  const heard: string[] = [];
  class Listener extends View {
    protected onLoad() {
      this.onEvent(EVT.BOARD_READY, () => heard.push(this.node.name));
    }
  }
  const first = world.loop.scene.add(node('first', {}, [make(Listener)]));
  const copy = world.loop.scene.add(first.clone());
  copy.name = 'copy';
  copy.getComponent(Listener)!.setDirtyFlag(4);
  await world.frames(2);
  expect([first, copy].map((n) => n.getComponent(Listener)!.seen)).toEqual([[], [4]]);
  copy.destroy();
  services.eventMgr.emit(EVT.BOARD_READY);
  expect(heard).toEqual(['first']);
});
