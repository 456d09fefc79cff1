import { beforeEach, describe, expect, test } from 'vitest';
import type { HttpReply, HttpRequest } from '../../net/schema/transport.ts';
import { World } from '../headless/World.ts';
import { Node } from '../Node.ts';
import { node, type Prefab, prefab } from '../prefab.ts';
import { assets, type PictureAsset } from './assets.ts';
import { pictureAt } from './pictures.ts';

let world: World;
let fetched: string[];
const chunk = (id: string) => async () => {
  fetched.push(id);
  return { default: prefab(() => node(id, {}, [])) };
};
beforeEach(() => {
  world = new World();
  fetched = [];
  assets.open({
    prefabs: {
      'board/bag': chunk('bag'),
      'app/game': chunk('game'),
      'app/entry': chunk('entry'),
      broken: async () => Promise.reject(new Error('no line')),
    },
    sounds: { tap: '/sounds/tap.wav' },
    paths: { bag: 'board/bag' },
    bundles: { board: ['bag', 'tap', 'broken'], empty: [] },
    scenes: { Game: 'app/game', Entry: 'app/entry' },
  });
});

test.each([
  ['textures/thing/png/3-1/spriteFrame', 'thing/3-1'],
  ['textures/property/png/5-1/spriteFrame', 'property/5-1'],
  ['textures/reward/3-1/spriteFrame', 'thing/3-1'],
  ['textures/icon/5/spriteFrame', 'property/5-1'],
  ['textures/thing/png/3-99/spriteFrame', undefined],
  ['textures/act_board/fest_thing_98/3-1/spriteFrame', undefined],
  ['textures/thing/png/3-1', undefined],
  ['constructor', undefined],
  ['', undefined],
])('the picture at "%s"', (path, picture) => {
  expect(pictureAt(path)).toBe(picture);
  expect(assets.has(path)).toBe(picture !== undefined);
});

describe('loading', () => {
  test('by path or id, once for all who ask meanwhile', async () => {
    expect([assets.idOf('bag'), assets.has('constructor'), assets.has('../board/bag')]).toEqual([
      'board/bag',
      false,
      false,
    ]);
    const [a, b] = await Promise.all([assets.load<Prefab>('bag'), assets.load('board/bag')]);
    expect(a).toBe(b);
    expect(await assets.load('bag')).toBe(a);
    expect(fetched).toEqual(['bag']);
    expect(a.build().name).toBe('bag');
    const picture = await assets.load<PictureAsset>('textures/thing/png/3-1/spriteFrame');
    expect(picture.frame).toBe('thing/3-1');
    expect(picture.width).toBeGreaterThan(0);
  });
  test('what is missing or fails answers with an error, and the next request tries again', async () => {
    await expect(assets.load('nothing')).rejects.toThrow('there is no asset "nothing"');
    await expect(assets.load('broken')).rejects.toThrow('no line');
    await expect(assets.load('broken')).rejects.toThrow('no line');
    await expect(assets.loadBundle('nothing')).rejects.toThrow();
    await expect(assets.preloadScene('nothing')).rejects.toThrow();
  });
  test('bundles report each file, one that fails too, and empty ones once', async () => {
    const reports: number[][] = [];
    const progress = (finished: number, total: number) => reports.push([finished, total]);
    await assets.loadBundle('board', progress);
    expect(reports).toEqual([
      [1, 3],
      [2, 3],
      [3, 3],
    ]);
    expect(world.errors).toHaveLength(1);
    reports.length = 0;
    await assets.loadBundle('empty', progress);
    expect(reports).toEqual([[1, 1]]);
  });
});

test('an asset is kept while fresh or held, and forgotten when the last hold ends', async () => {
  const bag = await assets.load('bag');
  expect(assets.countOf(bag)).toBe(0);
  assets.retain(bag);
  assets.retain(bag);
  assets.release(bag);
  expect(assets.countOf(bag)).toBe(1);
  const rows = () => assets.loaded.filter((row) => row.class === 'Prefab').map(({ id }) => id);
  expect(rows()).toEqual(['board/bag']);
  assets.release(bag);
  assets.release(bag); // once too often
  expect([assets.countOf(bag), rows()]).toEqual([undefined, []]);
  expect(await assets.load('bag')).not.toBe(bag);
  expect(assets.loaded[0]).toMatchObject({ class: 'Texture', source: expect.stringMatching(/\.webp$/) });
  expect(assets.loaded[0]!.width).toBeGreaterThan(100);
});

test('a scene replaces the last one; what moved out of that stays', async () => {
  const { scene } = world.loop;
  const entry = await assets.openScene('Entry');
  const kept = scene.add(entry.add(new Node('kept')));
  await assets.openScene('Game');
  expect([entry.isValid, kept.isValid]).toEqual([false, true]);
  expect(scene.children.map(({ name }) => name)).toEqual(['kept', 'game']);
});

test('a picture from another host is asked for three times, and gives its memory back', async () => {
  const statuses = [404, 0, 200, 404, 404, 404];
  const asked: number[] = [];
  const freed: unknown[] = [];
  const http = async (_: HttpRequest): Promise<HttpReply> => {
    asked.push(Math.round(world.now() / 1000));
    return { status: statuses.shift()!, bytes: new Uint8Array(4) };
  };
  world.line = { ...world.line, http };
  world.freePicture = (picture?: unknown) => void freed.push(picture);
  const picture = await world.finish(assets.loadRemote('a'));
  expect(asked.map((at) => at - asked[0]!)).toEqual([0, 1, 2]);
  expect([assets.held, assets.loaded.at(-1)!.source]).toEqual([1, 'a']);
  assets.releaseRemote('a');
  expect([assets.held, freed]).toEqual([0, [picture]]);
  expect(await world.finish(assets.loadRemote('b').catch(({ message }) => message))).toBe('picture b: status 404');
  expect(asked).toHaveLength(6);
});
