/*
 * Runs the progress widgets in a headless world, where time moves only as a test passes frames or
 * seconds. The tests put a small node tree into the scene, drive a widget through its methods or
 * node events, and then compare label texts, shares and sizes. Several wait longer than a roll can
 * take, so that an older roll still running would show up as a wrong number.
 */
import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { openServices, services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import { World } from '../../engine/headless/World.ts';
import { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { numberBar, numberSlider } from '../widgets/bars.ts';
import { ColoredLabel } from './ColoredLabel.ts';
import { CountDown } from './CountDown.ts';
import { LabelHelperNumAnim } from './LabelHelperNumAnim.ts';
import { ProgressBar } from './ProgressBar.ts';
import { ProgressNum } from './ProgressNum.ts';
import { E_TimeType, TimeDown } from './TimeDown.ts';

let world: World;
const show = (shown: Node) => world.loop.scene.add(shown);

// `show` reads `world` when it is called, so each test adds its nodes to the world made here.
beforeEach(() => {
  world = new World();
  openServices(serviceList);
});

test('a loading bar creeps upwards and jumps anywhere', async () => {
  const [bar, progressTip] = [node('bar', {}), make(Label)];
  const progress = make(ProgressBar, { bar, progressTip, startLength: 20, endLength: 120 });
  show(node('all', {}, [progress, bar, node('tip', {}, [progressTip])]));
  // The two lengths are the bar's widths at 0% and at 100%.
  expect([progressTip.text, bar.width]).toEqual(['0%', 20]);
  progress.setProgress(0.5, true);
  await world.frames(1);
  expect(progressTip.text).toBe('1%');
  await world.frames(39);
  expect(progress.progress).toBeCloseTo(0.1655, 3);
  // A creeping bar does not go back: the lower goal of 0.1 leaves it where it is.
  progress.setProgress(0.1, true);
  await world.frames(9);
  expect(progress.progress).toBeCloseTo(0.1655, 3);
  // Without creeping, the share and the width are there at once, with no frame in between.
  progress.setProgress(1, false);
  expect([progressTip.text, bar.width]).toEqual(['100%', 120]);
});

test('a pair of numbers stops at its total unless told otherwise', async () => {
  const [cur, total] = [make(Label), make(Label)];
  const anim = make(LabelHelperNumAnim);
  const num = make(ProgressNum, { cur, total, anim });
  show(node('num', {}, [num, node('cur', {}, [cur, anim]), node('total', {}, [total])]));
  const shown = () => `${cur.text}/${total.text}`;
  num.set(12, 10);
  expect(shown()).toBe('10/10');
  // A total of -1 keeps the 10, and the last argument lets 12 stand above it.
  expect([num.set(12, -1, true), shown()]).toEqual([num, '12/10']);
  num.set(2);
  // The goal of 15 is cut to 10, so the roll covers 8 from the 2 set just before.
  expect(num.play(15)).toBeCloseTo(0.22);
  await world.pass(0.3);
  expect(shown()).toBe('10/10');
  // The roll towards 0 must be dropped by `set`, or the label would leave 7 during the wait.
  num.play(0);
  num.set(7);
  await world.pass(0.6);
  expect(shown()).toBe('7/10');
});

test('a number rolls the longer the further, and the last roll wins', async () => {
  const [label, anim] = [make(Label, { text: '0' }), make(LabelHelperNumAnim)];
  show(node('number', {}, [label, anim]));
  // The time depends on the distance from the 0 shown, whatever its direction, and 500 takes no
  // longer than 100.
  expect([1, 50, 100, -500].map((to) => anim.getTime(to))).toEqual([0.2, 0.35, 0.5, 0.5]);
  anim.play(100);
  // This is a little over half of the 0.5 seconds, so the label is caught on its way.
  await world.pass(0.26);
  expect(Number(label.text)).toBeGreaterThan(40);
  // Numbers on the way are whole too: no sign and no decimal point.
  expect(label.text).toMatch(/^\d+$/);
  anim.play(7);
  await world.pass(0.6);
  expect(label.text).toBe('7');
  anim.play(90);
  anim.set(3);
  await world.pass(0.6);
  expect(label.text).toBe('3');
});

test('a bar with numbers fills with them and shows at least a little', async () => {
  const bar = numberBar('bar', { size: [210, 40] });
  show(bar.node);
  const { progress, cur } = bar;
  const shown = () => [cur.text, progress.progressEx];
  bar.set(3, 10);
  expect(shown()).toEqual(['3', 0.3]);
  // The total of 10 is kept, so 11 is written as 10 and fills the bar.
  bar.set(11);
  expect(shown()).toEqual(['10', 1]);
  bar.set(0);
  expect(shown()).toEqual(['0', 0]);
  // 0.1 of 10 is a share of 0.01, which is raised to the low limit; the 0 before it stayed 0.
  bar.set(0.1);
  expect(progress.progressEx).toBe(progress.lowLimit);
  bar.set(2);
  bar.play(12);
  await world.pass(1);
  expect(shown()).toEqual(['10', 1]);
});

test('a slider counts with its buttons and its handle between its limits', () => {
  const slider = numberSlider('slider', { size: [600, 80] });
  show(slider.node);
  const values: number[] = [];
  slider.setRefreshCallback((value) => values.push(value));
  const { increase, decrease } = slider;
  const usable = () => [decrease.interactable, increase.interactable];
  slider.init(0, 5);
  expect(usable()).toEqual([false, true]);
  // The sixth click finds the number at its total, so it changes and reports nothing.
  for (let i = 0; i < 6; i++) increase.node.emit('click');
  expect(usable()).toEqual([true, false]);
  // The 0 comes from `init`. Taking the values out empties the list for the second half.
  expect(values.splice(0)).toEqual([0, 1, 2, 3, 4, 5]);

  slider.init(2, 10, 2, 3);
  // With limits 2 and 10 the handle has (10 - 2) / 10 of the bar's width.
  expect(slider.slider.node.width).toBeCloseTo(0.8 * slider.progress.node.width);
  // 2 is not above the low limit and 11 is over the total, so 6 alone is taken: the handle stands
  // at 4 / 8 and the bar at 6 / 10.
  for (const value of [2, 11, 6]) slider.setProgress(value);
  expect([slider.slider.progress, slider.progress.progress]).toEqual([0.5, 0.6]);
  // Steps of 3 lead from 6 to 3 and then, held by the low limit, to 2.
  decrease.node.emit('click');
  decrease.node.emit('click');
  slider.slider.progress = 0.99;
  slider.slider.node.emit('slide');
  // The same handle position again gives 10 again, so it is reported once.
  slider.slider.node.emit('slide');
  expect(values).toEqual([2, 6, 3, 2, 10]);
});

// The texts are those after the first second has gone: 86400 is then already below a day.
test.each([
  [86400 + 3601, '01d 01h '],
  [86400, '23:59:59'],
  [3600, '00:59:59'],
])('a count-down of %i seconds first shows %s', async (seconds, text) => {
  const down = make(CountDown, { lbl: make(Label) });
  show(node('down', {}, [down, node('label', {}, [down.lbl!])]));
  down.init(TIME_TYPE.SECOND);
  down.set(seconds);
  await world.pass(1.01);
  expect(down.lbl!.text.trim()).toBe(text.trim());
});

test('a count-down catches up after a time in the background, ends once, leaves its group and can be set again', async () => {
  let ends = 0;
  const users = services.timeManager.userCount;
  const downs = [0, 1].map(() => show(node('down', {}, [make(CountDown)])).getComponent(CountDown)!);
  for (const down of downs) {
    down.init(TIME_TYPE.SECOND);
    down.set(100, () => ends++);
  }
  // The destroyed one must neither call its end nor remain among the time manager's users.
  downs[1]!.node.destroy();
  world.show(false);
  // Twice the count's length goes by in the background, yet the end is called only after the
  // return.
  await world.pass(200);
  expect(ends).toBe(0);
  world.show(true);
  await world.pass(3);
  expect([ends, services.timeManager.userCount]).toEqual([1, users]);
  // Setting it again needs no second `init`.
  downs[0]!.set(5, () => ends++);
  await world.pass(6.1);
  expect([ends, services.timeManager.userCount]).toEqual([2, users]);
});

test('a label counts down in steps of its own while it is shown and not paused', async () => {
  const [label, down] = [make(Label), make(TimeDown)];
  const at = show(node('down', {}, [label, down]));
  let ends = 0;
  down.initTime(125, 60, () => ends++);
  const seen = [label.text];
  // The count goes 125, 65, 5 and then below 0, so the last two waits leave the text alone and the
  // end is called once.
  for (const wait of [60, 60, 60, 60]) {
    await world.pass(wait + 0.01);
    seen.push(label.text);
  }
  expect([seen, ends]).toEqual([['02:05', '01:05', '00:05', '00:05', '00:05'], 1]);
  down.initTime(3600, 1, null, E_TimeType.formatTime_day);
  // Three seconds paused and three with the node inactive each leave the full hour on the label.
  down.setPause(true);
  await world.pass(3);
  down.setPause(false);
  at.active = false;
  await world.pass(3);
  expect(label.text).toBe('01:00:00');
});

test("a label takes its text's colour", () => {
  const [label, colored] = [make(Label, { text: '1', color: 9 }), make(ColoredLabel)];
  show(node('piece', {}, [label, colored]));
  const look = () => [label.text, label.color];
  colored.setText('2');
  // Before `init` has given the colours, `setText` changes neither text nor colour.
  expect(look()).toEqual(['1', 9]);
  colored.init(new Map([['2', 0xff]]));
  colored.setText('2');
  expect(look()).toEqual(['2', 0xff]);
  // A text without a colour of its own is still written and keeps the colour before it.
  colored.setText('3');
  expect(look()).toEqual(['3', 0xff]);
  colored.color(false);
  expect(look()).toEqual(['3', 0xacacac]);
});
