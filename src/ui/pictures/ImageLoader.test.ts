import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { openServices } from '../../core/services.ts';
import { World } from '../../engine/headless/World.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { HttpReply } from '../../net/schema/transport.ts';
import { SizeLimitedScaler } from '../SizeLimitedScaler.ts';
import { ImageLoader } from './ImageLoader.ts';

let world: World;
/** the requests that the pictures' host hasn't answered, by address */
let asked: Map<string, (reply: HttpReply) => void>;
let total: number;

beforeEach(() => {
  total = 0;
  asked = new Map();
  world = new World({
    line: {
      http: ({ url }) =>
        new Promise((resolve) => {
          total++;
          asked.set(url, resolve);
        }),
      openSocket: () => {
        throw new Error('not here');
      },
    },
  });
  openServices(serviceList);
});

function avatar(url = '', scaled = false) {
  const sprite = make(Sprite);
  const loader = make(ImageLoader, { render: sprite, defaultSpriteFrame: 'ui/dot' });
  world.loop.scene.add(node('avatar', {}, [sprite, ...(scaled ? [make(SizeLimitedScaler)] : []), loader]));
  loader.url = url;
  return loader;
}
const isShown = (loader: ImageLoader) => typeof loader.render?.frame === 'object' && loader.render.frame !== null;
async function answer(url: string, status = 200) {
  await world.frames(4);
  asked.get(url)!({ status, bytes: new Uint8Array([1]) });
  asked.delete(url);
  await world.frames(4);
}
const urls = async () => {
  await world.frames(5);
  return [...asked.keys()].join('');
};

test('each address is fetched once, three at a time, one a frame, the most wanted first', async () => {
  const loaders = [...'abcdeef'].map((url) => avatar(url));
  await world.frames(1);
  expect([...asked.keys()]).toEqual(['a']);
  expect(await urls()).toBe('abc');
  const again = avatar('a', true);
  await answer('b');
  expect(await urls()).toBe('ace');
  await answer('a');
  await answer('e');
  expect(loaders.map(isShown)).toEqual([true, true, false, false, true, true, false]);
  expect([isShown(again), again.node.width]).toEqual([true, 100]);
  expect(total).toBe(6);
});

test('a row that is used again shows the default until its new picture comes', async () => {
  const loader = avatar('a');
  await answer('a');
  const old = loader.render!;
  loader.url = 'b';
  expect(old.frame).toBe('ui/dot');
  loader.url = 'a';
  expect(isShown(loader)).toBe(true);
  const next = node('next', {}, [make(Sprite)]).getComponent(Sprite)!;
  loader.render = next;
  expect(old.frame).toBe('ui/dot');
  expect(isShown(loader)).toBe(true);
  loader.node.destroy();
  expect(next.frame).toBe('ui/dot');
});

test('a failed picture is fetched again only for whoever asks anew', async () => {
  const loader = avatar('a');
  for (let i = 0; i < 3; i++) {
    await answer('a', 404);
    await world.pass(1.1);
  }
  expect(await urls()).toBe('');
  loader.url = 'a';
  expect(await urls()).toBe('');
  avatar('a');
  expect(await urls()).toBe('a');
  await answer('a');
  expect(isShown(loader)).toBe(true);
});

test('of the pictures that nobody shows the latest twenty are kept', async () => {
  const loader = avatar('slow');
  await world.frames(2);
  for (let i = 0; i <= 20; i++) {
    loader.url = `${i}`;
    await answer(`${i}`);
  }
  loader.url = '';
  const before = total;
  loader.url = '2';
  expect(isShown(loader)).toBe(true);
  expect(total).toBe(before);
  loader.url = '0';
  expect(isShown(loader)).toBe(false);
  await answer('0');
  expect(total).toBe(before + 1);
});
