import { expect, test } from 'vitest';
import { assets } from '../../engine/assets/assets.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { World } from '../../engine/headless/World.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { PathSprite } from './PathSprite.ts';

test('the picture of the last path is shown and held, whichever comes first', async () => {
  const world = new World();
  assets.open({});
  const loads = new Map<string, () => void>();
  world.loadPicture = (frame: FrameName) => new Promise((resolve) => loads.set(frame, resolve));
  const picture = make(PathSprite);
  const sprite = make(Sprite);
  const shown = world.loop.scene.add(node('picture', {}, [sprite, picture]));
  const path = (name: string) => `textures/property/png/${name}/spriteFrame`;
  const come = async (name: string) => {
    loads.get(`property/${name}`)!();
    await world.frames(1);
    return [sprite.frame, assets.held];
  };

  picture.path = path('1-1');
  expect(await come('1-1')).toEqual(['property/1-1', 1]);
  picture.path = path('2-1');
  expect([sprite.frame, assets.held]).toEqual([null, 0]);
  picture.path = path('3-1');
  expect(await come('3-1')).toEqual(['property/3-1', 1]);
  expect(await come('2-1')).toEqual(['property/3-1', 1]);
  picture.path = path('nothing');
  await world.frames(1);
  expect([sprite.frame, assets.held, world.errors.length]).toEqual([null, 0, 1]);
  picture.missing = 'icon/build';
  picture.path = path('nowhere');
  await world.frames(1);
  expect([sprite.frame, assets.held, world.errors.length]).toEqual(['icon/build', 0, 1]);

  picture.path = path('4-1');
  shown.destroy();
  expect(await come('4-1')).toEqual([null, 0]);
});
