import { beforeEach, expect, test } from 'vitest';
import { Camera } from './Camera.ts';
import { World } from './headless/World.ts';
import { Mask } from './Mask.ts';
import { Layer, type Node } from './Node.ts';
import { make, node } from './prefab.ts';
import { Touch } from './Touch.ts';
import { BlockInput } from './ui/BlockInput.ts';
import { Button } from './ui/Button.ts';
import { Layout } from './ui/Layout.ts';
import { PageView } from './ui/PageView.ts';
import { ScrollView } from './ui/ScrollView.ts';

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

test('of nested buttons the innermost answers, and only when the touch ends on it', async () => {
  const inner = button('inner', [100, 100]);
  world.loop.scene.add(button('outer', [300, 300], [inner]));
  await world.tap(MIDDLE);
  await world.drag(MIDDLE, { x: 505, y: 720 });
  inner.getComponent(Button)!.interactable = false;
  await world.tap(MIDDLE);
  await world.tap({ x: 505, y: 720 });
  expect(seen).toEqual(['inner click', 'outer click']);
});

test('a touch reaches what is drawn last: the last camera, then the last child, cut by masks', async () => {
  const { scene } = world.loop;
  scene.add(node('estate camera', {}, [make(Camera, { layers: Layer.Estate })]));
  scene.add(button('below', [400, 400]));
  const cut = scene.add(node('window', { size: [50, 50], x: 100 }, [make(Mask), button('cut', [400, 400])]));
  scene.add(button('estate', [800, 800])).setLayer(Layer.Estate);
  await world.tap(MIDDLE);
  await world.tap({ x: 505, y: 720 });
  cut.add(node('shield', { size: [50, 50] }, [make(BlockInput)]));
  await world.tap({ x: 505, y: 720 });
  await world.tap({ x: 405, y: 1000 });
  expect(seen).toEqual(['below click', 'cut click', 'estate click']);
});

test('a touch ends with a cancel when its node is hidden, and further fingers can be kept out', async () => {
  const held = world.loop.scene.add(
    log(node('held', { size: [100, 100] }), 'touch-start', 'touch-move', 'touch-cancel', 'touch-end'),
  );
  Touch.multi = false;
  world.touch.take('start', MIDDLE, 1);
  world.touch.take('start', MIDDLE, 2);
  held.active = false;
  world.touch.take('move', MIDDLE, 1);
  expect(seen).toEqual(['held touch-start', 'held touch-cancel']);
});

test('a squeezed node is hit by nothing and gives finite places', () => {
  const flat = world.loop.scene.add(node('flat', { size: [100, 100], scale: 0 }));
  expect(flat.contains({ x: 0, y: 0 })).toBe(false);
  expect(flat.toLocal({ x: 9, y: 9 })).toEqual({ x: 0, y: 0 });
});

const rows = (count: number) => Array.from({ length: count }, (_, i) => button(`row${i}`, [200, 100]));

test('a drag over a button scrolls, clicks nothing, and the list comes to rest within its ends', async () => {
  const content = node('content', { size: [200, 0] }, [make(Layout, { grows: true }), ...rows(10)]);
  const list = make(ScrollView, { content });
  world.loop.scene.add(log(node('list', { size: [200, 400] }, [list, content]), 'scroll-began', 'scroll-ended'));
  list.scrollToShare({ y: 1 });
  await world.drag(MIDDLE, { x: 405, y: 820 }, 8);
  expect(list.offset.y).toBeGreaterThan(60);
  await world.pass(5);
  expect(seen).toEqual(['list scroll-began', 'list scroll-ended']);
  list.scrollToShare({ y: 0 }, 0.5);
  await world.pass(1);
  expect(list.offset.y).toBeCloseTo(600);
  await world.drag(MIDDLE, { x: 405, y: 1100 }, 3);
  await world.pass(2);
  expect(list.offset.y).toBeCloseTo(600);
});

test('a page view turns by a drag along it and leaves the others to the list around it', async () => {
  const strip = node('strip', {}, [make(Layout, { kind: 'row', grows: true }), ...rows(3)]);
  strip.height = 100;
  const pages = make(PageView, { content: strip });
  const page = log(node('pages', { size: [200, 100] }, [pages, strip]), 'page-turned');
  const content = node('content', { size: [200, 800] }, [page]);
  const list = make(ScrollView, { content });
  world.loop.scene.add(node('list', { size: [200, 400] }, [list, content]));
  page.y = 0;
  pages.turnTo(0, 0);
  await world.drag(MIDDLE, { x: 290, y: 725 });
  await world.pass(1);
  expect([pages.currentPage, pages.offset.x, seen]).toEqual([1, -200, ['pages page-turned']]);

  const before = list.offset.y;
  await world.drag(MIDDLE, { x: 410, y: 780 });
  expect(list.offset.y).not.toBe(before);
  expect(pages.currentPage).toBe(1);
});
