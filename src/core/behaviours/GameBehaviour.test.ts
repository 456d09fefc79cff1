import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { World } from '../../engine/headless/World.ts';
import { Feature } from '../async/Feature.ts';
import { openServices } from '../services.ts';
import { GameBehaviour } from './GameBehaviour.ts';

let world: World;
/** what the screen shows */
const screen = { openedPopupArr: [] as unknown[], isInCreating: false, inPlayingRewardAni: false };
const ran: string[] = [];
const since = () => ran.splice(0);
const act = (name: string, priority = 0, tag = '', condition: (() => boolean) | null = null) =>
  new GameBehaviour(() => ran.push(name), condition, priority, tag);

beforeEach(() => {
  world = new World();
  Object.assign(screen, { openedPopupArr: [], isInCreating: false, inPlayingRewardAni: false });
  openServices({ ...serviceList, popupManager: () => screen, effectLayer: () => screen } as never);
  since();
});

test('on a free screen the action runs at once', () => {
  act('now').invoke();
  expect(since()).toEqual(['now']);
});

test.each([
  ['a popup', { openedPopupArr: [{}] }],
  ['a popup in the making', { isInCreating: true }],
  ['a reward', { inPlayingRewardAni: true }],
])('all wait for %s, then run one a frame: by priority, then by age', async (_, shown) => {
  Object.assign(screen, shown);
  act('old').invoke();
  act('young').invoke();
  act('urgent', 5).invoke();
  act('never', 9, '', () => false).invoke();
  const broken = () => {
    throw new Error('no such task');
  };
  act('broken', 9, '', broken).invoke();
  await world.frames(3);
  expect(since()).toEqual([]);
  Object.assign(screen, { openedPopupArr: [], isInCreating: false, inPlayingRewardAni: false });
  await world.frames(1);
  expect(since()).toEqual(['urgent']);
  await world.frames(5);
  expect(since()).toEqual(['old', 'young']);
});

test('one of a tag at a time; without a tag each counts', async () => {
  screen.openedPopupArr = [{}];
  const card = act('card', 0, 'vip');
  for (const behaviour of [card, card, act('double', 0, 'vip'), act('plain'), act('plain')]) behaviour.invoke();
  screen.openedPopupArr = [];
  await world.frames(5);
  expect(since()).toEqual(['card', 'plain', 'plain']);
  act('next', 0, 'vip').invoke();
  expect(since()).toEqual(['next']);
});

test.each(['resolve', 'reject'] as const)('with a gate nothing else starts until it is settled: %s', async (end) => {
  const gate = new Feature<unknown>();
  const long = act('long', 0, 'vip');
  long.resultFeature = gate;
  long.invoke();
  long.invoke();
  act('same tag', 0, 'vip').invoke();
  act('next').invoke();
  await world.frames(3);
  expect(since()).toEqual(['long']);
  gate[end](null);
  await world.frames(2);
  expect(since()).toEqual(['next']);
});

test('one that fails is logged and makes way', async () => {
  new GameBehaviour(() => {
    throw new Error('broken');
  }).invoke();
  act('next').invoke();
  expect(since()).toEqual(['next']);
  expect(world.errors).toEqual([
    [expect.stringContaining('excute behaviour exception. Error => name:Error msg:broken')],
  ]);
});
