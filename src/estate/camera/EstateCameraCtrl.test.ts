/*
 * Drives the estate's camera through simulated fingers, wheel turns and frames in a headless
 * world, and checks where it ends up and how much it shows. Every test starts from a fresh world
 * and freshly opened services, with a stub in place of the view that only records whether the way
 * home is shown. Time passes only as far as a test lets the world run, so glides, wheel zooms and
 * tweens need frames before their outcome is checked.
 */
import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { openServices, services } from '../../core/services.ts';
import { Camera } from '../../engine/Camera.ts';
import { World } from '../../engine/headless/World.ts';
import { Layer } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { screen } from '../../engine/screen.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Button } from '../../engine/ui/Button.ts';
import { Canvas } from '../../engine/ui/Widget.ts';
import type { EstateViewCtrl } from '../view/EstateViewCtrl.ts';
import { EstateCameraCtrl } from './EstateCameraCtrl.ts';

let world: World;
let ctrl: EstateCameraCtrl;
/** whether the button that leads home is shown */
let isAway: boolean;

beforeEach(() => {
  world = new World();
  // Comes before the stub is hung on the estate manager, which the camera reaches through the
  // services.
  openServices(serviceList);
  isAway = false;
  const uiCtrl = {
    showBack: (shown: boolean) => {
      isAway = shown;
    },
  };
  services.estateManager.viewCtrl = { uiCtrl } as unknown as EstateViewCtrl;
  const camera = make(Camera, { layers: Layer.Estate });
  ctrl = make(EstateCameraCtrl, { camera });
  world.loop.scene.add(node('ui_camera', {}, [make(Camera, { priority: 1 })]));
  // twice as wide and high as the screen
  const stage = world.loop.scene.add(node('stage', { size: [1620, 2880], layer: Layer.Estate }));
  world.loop.scene.add(node('camera', { layer: Layer.Estate }, [make(Canvas), camera, ctrl]));
  // Goes last: the setter places the camera, measures the stage and sets the scale, for which it
  // needs the camera given above.
  ctrl.content = stage;
});

/**
 * Position and scale, rounded to two digits. Adding 0 turns a negative zero, such as -0.001 leaves
 * after rounding, into 0, since `toEqual` tells the two apart.
 */
const place = () => [ctrl.node.x, ctrl.node.y, ctrl.visionScale].map((value) => Number(value.toFixed(2)) + 0);
const middle = { x: 405, y: 720 };
/**
 * Puts two fingers down `from` apart on a level line through the middle, moves them until they are
 * `to` apart, and lifts them. The fingers move one after the other, so their midpoint shifts with
 * the first and comes back with the second.
 */
async function pinch(from: number, to: number): Promise<void> {
  const fingers = (apart: number) => [-apart / 2, apart / 2].map((x) => ({ x: middle.x + x, y: middle.y }));
  for (const phase of ['start', 'move', 'end'] as const) {
    for (const [finger, at] of fingers(phase === 'start' ? from : to).entries()) world.touch.take(phase, at, finger);
    await world.frames(1);
  }
}

test('a new stage is seen from its upper middle', () => {
  expect(place()).toEqual([-91, 618, 1]);
});

// At scale 1 the stage leaves (1620 - 810) / 2 = 405 to each side and 720 up and down. At scale 2
// the view is as large as the stage, so only the centre remains.
test.each([
  [{ x: 5000, y: -5000 }, 1, [405, -720, 1]],
  [{ x: -5000, y: 5000 }, 1, [-405, 720, 1]],
  [{ x: 300, y: 300 }, 2, [0, 0, 2]],
])('the camera at %o and scale %d sees nothing but the stage', async (at, scale, expected) => {
  ctrl.moveTo(at);
  // The zoom takes 0.6 seconds of frames, so the world has to run while it is awaited.
  await Promise.all([ctrl.zoomToAsync(scale), world.pass(1)]);
  expect(place()).toEqual(expected);
});

// The scale is the first distance divided by the present one: 300 / 150 gives 2, 300 / 50 gives 6
// and is held at 2, and 150 / 300 gives 0.5 and is held at 1.
test.each([
  ['closer fingers show more', [300, 150], 2],
  ['no more than there is', [300, 50], 2],
  ['fingers that part show no less than at first', [150, 300], 1],
])('%s', async (_, [from, to], scale) => {
  await pinch(from!, to!);
  expect(ctrl.visionScale).toBe(scale);
});

test('a pinch begins at the scale that is seen, and keeps what lies between the fingers', async () => {
  await pinch(300, 200);
  expect(ctrl.visionScale).toBe(1.5);
  // Without the reset the next pinch would start from 1.5 and end at 1.5 * 1.2 = 1.8.
  ctrl.resetScale();
  ctrl.moveTo({ x: 0, y: 0 });
  await pinch(300, 250);
  expect(place()).toEqual([0, 0, 1.2]);
});

test('the wheel zooms about the mouse, also while fingers may not, but not below a popup', async () => {
  ctrl.touchEnabled = false;
  ctrl.moveTo({ x: 0, y: 0 });
  const mouse = { x: 605, y: 720 };
  const under = ctrl.camera.toWorld(mouse);
  // A turn of 100 adds 100 * 4 / 2000 = 0.2 to the scale aimed at.
  world.touch.wheel(mouse, 100);
  await world.pass(0.5);
  expect(ctrl.visionScale).toBeCloseTo(1.2);
  expect(ctrl.camera.toWorld(mouse).x).toBeCloseTo(under.x);
  // Nine turns back ask for far less than 1, but each new aim is limited, so the scale stops at
  // exactly 1.
  for (let i = 0; i < 9; i++) world.touch.wheel(mouse, -100);
  await world.pass(0.5);
  expect(ctrl.visionScale).toBe(1);

  // The popup reaches 250 to each side of the middle, and the mouse is 200 to the right of it, so
  // the popup gets the wheel.
  world.loop.scene.add(node('popup', { size: [500, 500] }, [make(BlockInput)]));
  world.touch.wheel(mouse, 100);
  await world.pass(0.5);
  expect(ctrl.visionScale).toBe(1);
});

test('a flick glides on and slows down; a finger that rested first leaves the stage where it is', async () => {
  ctrl.moveTo({ x: 0, y: 0 });
  await world.drag(middle, { x: 405, y: 620 });
  const { y } = ctrl.node;
  expect(y).toBeGreaterThan(99);
  await world.frames(1);
  const first = ctrl.node.y - y;
  await world.frames(1);
  // Each frame of a glide goes 0.9 times as far as the one before.
  expect(ctrl.node.y - y - first).toBeCloseTo(first * 0.9);
  await world.pass(3);
  const end = ctrl.node.y;
  await world.pass(1);
  expect(ctrl.node.y).toBe(end);

  world.touch.take('start', middle);
  world.touch.take('move', { x: 405, y: 820 });
  // During the rest the samples of the movement give way to zeros, so the mean speed at release is
  // zero.
  await world.pass(1);
  const held = ctrl.node.y;
  world.touch.take('end', { x: 405, y: 820 });
  await world.pass(1);
  expect(ctrl.node.y).toBe(held);
});

test('a window that changes its size while a story is told leaves the story its scale', async () => {
  await pinch(300, 150);
  // Sets only what is shown; the scale reached by the pinch stays 2 inside, and fitting to the
  // window must not bring it back.
  ctrl.visionScale = 1; // as a story does
  screen.emit('resized');
  expect(ctrl.visionScale).toBe(1);
});

test('the button that leads home comes far from it, and goes near it', () => {
  // The button comes beyond 450 and goes below 400. Between them the last state stays, which is
  // why 430 gives false at first but 420 gives true after 451.
  const shown = [430, 451, 420, 399, -451].map((x) => {
    ctrl.node.x = x;
    ctrl.refreshBtnBackUIStatus();
    return isAway;
  });
  expect(shown).toEqual([false, true, true, false, true]);
});

test('a drag over a button moves the stage and presses nothing', async () => {
  let clicks = 0;
  const sign = ctrl.content!.add(node('sign', { size: [400, 400], layer: Layer.Estate }, [make(Button)]));
  sign.on('click', () => clicks++);
  ctrl.moveTo({ x: 0, y: 0 });
  // A way of 100 is beyond the 10 that still count as a tap, so the camera claims the touch from
  // the button.
  await world.drag(middle, { x: 505, y: 720 });
  expect(clicks).toBe(0);
  expect(ctrl.node.x).toBeLessThan(-99);
  await world.pass(3);
  // The drag and its glide took the sign away from the middle, so it is put back under the camera
  // for the tap.
  sign.worldPosition = ctrl.node;
  await world.tap(middle);
  expect(clicks).toBe(1);
});

test('the button that leads home, which comes as the stage is dragged, answers the next tap where the drag began', async () => {
  const home = world.loop.scene.add(node('home', { size: [90, 90], active: false }, [make(Button)]));
  let isHome = false;
  home.on('click', () => {
    isHome = true;
  });
  ctrl.moveTo({ x: 0, y: 0 });
  world.touch.take('start', middle);
  world.touch.take('move', { x: 205, y: 720 });
  // Appears under the place of the first touch while the finger is still down elsewhere, as the
  // real button would.
  home.active = true;
  world.touch.take('end', { x: 205, y: 720 });
  await world.frames(1);
  await world.tap(middle);
  expect(isHome).toBe(true);
});
