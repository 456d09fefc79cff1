import { beforeEach, expect, test } from 'vitest';
import { World } from '../headless/World.ts';
import { Label } from '../Label.ts';
import { make, node } from '../prefab.ts';
import { screen } from '../screen.ts';
import { Canvas, Widget } from './Widget.ts';

let world: World;
beforeEach(() => {
  world = new World();
});

test('what is aligned follows the window, its parent and its own size', () => {
  const text = make(Label, { text: 'v1', fontSize: 20 });
  const corner = node('corner', {}, [text, make(Widget, { left: 10, bottom: 20 })]);
  const right = node('right', { size: [50, 50] }, [make(Widget, { right: 0, centerY: 0 })]);
  const whole = node('whole', {}, [make(Widget, { left: 0, right: 0, top: 100, bottom: 0 }), right]);
  const canvas = world.loop.scene.add(node('canvas', {}, [make(Canvas), whole, corner]));
  const left = () => corner.x - corner.width / 2;

  expect([right.x, right.y, whole.height]).toEqual([380, 0, 1340]);
  screen.fit(1620, 1440);
  screen.fit(0, 0);
  expect([canvas.width, whole.width, right.x, left()]).toEqual([1620, 1620, 785, -800]);
  text.text = 'v1.2.3';
  expect(left()).toBeCloseTo(-800);

  const small = canvas.add(node('small', { size: [200, 200] }));
  small.add(right);
  expect(right.x).toBe(75);
  small.width = 300;
  expect(right.x).toBe(125);
  right.destroy();
  canvas.destroy();
  expect([small, whole, screen].map((it) => it.listenerCount)).toEqual([0, 0, 0]);
});

test('what is shrunk to nothing keeps its place to grow in', () => {
  const popup = node('popup', { scale: 0 }, [make(Widget, { left: 0, right: 0, top: 0, bottom: 0 })]);
  const canvas = world.loop.scene.add(node('canvas', {}, [make(Canvas), popup]));
  expect([popup.x, popup.y, popup.width]).toEqual([0, 0, canvas.width]);
});
