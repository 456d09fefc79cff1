import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { EVT } from '../../core/EVT.ts';
import { openServices, services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import '../../engine/frames/estate.gen.ts';
import { type FrameName, frames } from '../../engine/frames.gen.ts';
import { World } from '../../engine/headless/World.ts';
import { make, node } from '../../engine/prefab.ts';
import { SpriteShadow } from '../../ui/pictures/SpriteShadow.ts';
import type { SpriteOwner } from './LoadTask.ts';

const units = 'arch bakery band beds bees bridge camp carousel clock flowers'.split(' ');
const far = 5000;

let world: World;
/** what is on its way, with how to end each load */
let loads: { frame: string; end: (error?: unknown) => void }[];
let hidden: Set<string>;

beforeEach(() => {
  world = new World();
  loads = [];
  hidden = new Set();
  world.loadPicture = (frame: FrameName) =>
    new Promise((resolve, reject) => {
      const end = (error?: unknown) => {
        loads = loads.filter((load) => load.end !== end);
        if (error) reject(error);
        else resolve();
      };
      loads.push({ frame: frame.split('/').at(-1)!.split('_')[0]!, end });
    });
  openServices(serviceList);
  assets.open({});
  // the camera sees what stands near the middle
  const sees = ({ x }: { x: number }) => x < far / 2;
  services.estateManager.viewCtrl = { cameraCtrl: { sees } } as never;
  services.estateTextureLoader.initState(true);
  services.eventMgr.emit(EVT.ESTATE_ENTER_FOREGROUND);
});

const owner: SpriteOwner = { isValid: true, checkSpriteVisible: ({ name }) => !hidden.has(name) };
function show(names: readonly string[], x = 0): SpriteShadow[] {
  const sprites = names.map((name) => make(SpriteShadow, { _spriteFrameUUID: `estate/1/${name}_0_0_0/spriteFrame` }));
  for (const [i, sprite] of sprites.entries()) world.loop.scene.add(node(names[i]!, { x, size: [9, 9] }, [sprite]));
  services.estateTextureLoader.scheduleTasks(owner, sprites);
  return sprites;
}
const loading = () => loads.map(({ frame }) => frame);
async function endAll(error?: unknown): Promise<void> {
  for (const load of [...loads]) load.end(error);
  await world.frames(2);
}

test('one load serves all sprites of a picture, and each holds it', async () => {
  const sprites = [...show(['arch']), ...show(['arch'])];
  await world.frames(2);
  expect(loading()).toEqual(['arch']);
  await endAll();
  expect(sprites.map(({ picture }) => picture!.frame)).toEqual(Array(2).fill('estate/1/arch_0_0_0'));
  expect(assets.held).toBe(2);
  for (const { node } of sprites) node.destroy();
  expect(assets.held).toBe(0);
});

test('what shares a file is one load, and keeps no other waiting', async () => {
  const parts = Object.keys(frames).filter((name) => name.startsWith('estate/part/'));
  const sprites = parts.slice(0, 9).map((part) => make(SpriteShadow, { _spriteFrameUUID: `${part}/spriteFrame` }));
  for (const sprite of sprites) world.loop.scene.add(node('part', { size: [9, 9] }, [sprite]));
  services.estateTextureLoader.scheduleTasks(owner, sprites);
  show(['arch']);
  await world.frames(2);
  expect(loading()).toContain('arch');
});

test('what is seen comes first, six at once, and what is hidden not before it is shown', async () => {
  hidden.add('arch');
  show(units.slice(0, 3), far);
  show(units.slice(3));
  await world.frames(2);
  expect(loading()).toEqual(units.slice(3, 9));
  services.eventMgr.emit(EVT.ESTATE_ENTER_BACKGROUND);
  for (const load of loads.slice(0, 4)) load.end();
  await world.frames(2);
  expect(loading()).toEqual(units.slice(7, 9)); // two at once from now on
  await endAll();
  expect(loading()).toEqual(['flowers', 'bakery']);
  await endAll();
  await endAll();
  hidden.clear();
  services.eventMgr.emit(EVT.ESTATE_ENTER_FOREGROUND);
  await world.frames(2);
  expect(loading()).toEqual(['arch']);
});

test('a picture that fails is asked for after 2, 4 and 8 seconds, and holds the curtain for three attempts', async () => {
  show(['arch']);
  let isOpen = false;
  services.estateTextureLoader.waitHighPriorityDone().then(() => {
    isOpen = true;
  });
  const waited: number[] = [];
  for (let attempt = 0; attempt < 4; attempt++) {
    const start = world.now();
    await world.until(() => loads.length);
    waited.push(Math.round((world.now() - start) / 1000));
    expect(isOpen).toBe(attempt === 3);
    await endAll(new Error('no line'));
  }
  expect(waited).toEqual([0, 2, 4, 8]);
});

test('the curtain waits for a stage, but not for ever, and not for what nobody sees', async () => {
  const loader = services.estateTextureLoader;
  const opened = async () => {
    const start = world.now();
    let isOpen = false;
    loader.waitHighPriorityDone().then(() => {
      isOpen = true;
    });
    await world.until(() => isOpen);
    return Math.round((world.now() - start) / 1000);
  };
  expect(await opened()).toBe(15);
  show(['arch'], far);
  expect(await opened()).toBe(0);
});

test('after a change of stage old loads find nobody', async () => {
  const [sprite] = show(['arch']);
  await world.frames(2);
  services.estateTextureLoader.reset();
  await endAll();
  expect(sprite!.isLoaded).toBe(false);
  show(['beds']);
  await world.frames(2);
  expect(loading()).toEqual(['beds']);
});
