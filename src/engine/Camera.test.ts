import { beforeEach, expect, test } from 'vitest';
import { Camera } from './Camera.ts';
import { World } from './headless/World.ts';
import { Layer, type Node } from './Node.ts';
import { make, node } from './prefab.ts';
import { screen } from './screen.ts';

let world: World;
const show = (shown: Node) => world.loop.scene.add(shown);
beforeEach(() => {
  world = new World();
});

test('places of the screen lead from one camera’s world to another’s, whatever their zoom', () => {
  const estate = make(Camera, { layers: Layer.Estate, orthoHeight: 1440 });
  show(node('ui camera', {}, [make(Camera, { priority: 1 })]));
  show(node('estate camera', { x: 1000, y: 100 }, [estate]));
  const house = show(node('house', { x: 1200, size: [100, 100], layer: Layer.Estate }));
  const label = show(node('label', {}));

  // half as large, 200 to the right and 100 below the middle
  expect(estate.toScreen(house.worldPosition)).toEqual({ x: 505, y: 670 });
  expect(Camera.across(house, house.worldPosition, label)).toEqual({ x: 100, y: -50 });
  expect(Camera.across(label, { x: 100, y: -50 }, house)).toEqual(house.worldPosition);
  expect([Camera.hits(house, { x: 529, y: 670 }), Camera.hits(house, { x: 531, y: 670 })]).toEqual([true, false]);

  estate.orthoHeight = 720;
  screen.fit(1620, 1440);
  expect(estate.toScreen(house.worldPosition)).toEqual({ x: 1010, y: 620 });
});

test('the first camera that draws a node is the lowest running one of its layer, or none', () => {
  const [low, high] = [make(Camera, { layers: Layer.Ui | Layer.Estate }), make(Camera, { priority: 1 })];
  for (const camera of [high, low]) show(node('camera', {}, [camera]));
  const shown = show(node('shown', {}));
  expect(Camera.of(shown)).toBe(low);
  low.node.active = false;
  expect(Camera.of(shown)).toBe(high);
  shown.setLayerRecursive(Layer.Estate);
  expect([Camera.of(shown), Camera.hits(shown, { x: 405, y: 720 })]).toEqual([undefined, false]);
});
