import { expect, test } from 'vitest';
import { assets } from '../../engine/assets/assets.ts';
import { World } from '../../engine/headless/World.ts';
import { profiler } from './profiler.ts';

test('texture snapshots tell what came and went', () => {
  const world = new World();
  const texture = (id: string, width: number) => ({ class: 'Texture', id, source: id, width, height: 10 }) as const;
  let loaded = [texture('/a.webp', 100), texture('/b.jpg', 128)];
  Object.defineProperty(assets, 'loaded', { get: () => loaded, configurable: true });
  const lines = () => world.printed.splice(0).map(({ values }) => String(values));
  profiler.takeTextureSnapshot('x');
  loaded = [texture('/b.jpg', 128), texture('/c.png', 1000)];
  profiler.takeTextureSnapshot('y');
  profiler.diffTextureSnapshots('x', 'x');
  profiler.diffTextureSnapshots('x', 'y');
  Reflect.deleteProperty(assets, 'loaded');
  expect(lines()).toEqual([
    'snapshot token ... x 0.11m',
    'snapshot token ... y 4.05m',
    'memory change ... +0.00m',
    'memory change ... +3.94m',
    'added -> .png /c.png 1000*10 = 4096.0k',
    'remove -> .webp /a.webp 100*10 = 64.0k',
  ]);
});
