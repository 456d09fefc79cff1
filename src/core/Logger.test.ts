/*
 * Reads back what Logger hands to the platform, which the world collects in its printed list. Time
 * and frame are fixed before each test so that whole lines can be compared. Level, frame count and
 * outputs are static and outlive a test, which is why the first two are put back afterwards.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { World } from '../engine/headless/World.ts';
import { LOG_LEVEL, Logger, logger } from './Logger.ts';

let world: World;
/**
 * Empties the list as it reads, so each call gives just the lines since the last one.
 */
const lines = () => world.printed.splice(0).map(({ level, values }) => `${level}: ${values}`);
beforeEach(() => {
  world = new World({ now: new Date(2024, 2, 7, 9, 5, 7, 42).getTime() });
  Logger.frameCount = 1234;
});
afterEach(() => {
  Logger.setLevel(LOG_LEVEL.DEBUG);
  Logger.frameCount = 0;
});

test('a line carries time, frame, level and tags', () => {
  const own = new Logger('EventManager');
  own.debug('[Event] emit:', 'CS_LOGIN_SUCCESS');
  own.extraTag = 'NET';
  // An empty tag is ignored, and EventManager stays in the next line.
  own.tag = '';
  own.warn(1, true);
  logger.info('shared');
  // Without values nothing is written, so three lines are expected from four calls.
  own.debug();
  expect(lines()).toEqual([
    'info: 09:05:07 42 [1234][DEBUG][EventManager] [Event] emit: CS_LOGIN_SUCCESS',
    'warn: 09:05:07 42 [1234][WARN ][EventManager][NET] 1 true',
    'info: 09:05:07 42 [1234][INFO ] shared',
  ]);
});

test.each<[unknown, string]>([
  [undefined, 'null'],
  [null, 'null'],
  [{ a: [1] }, '{"a":[1]}'],
  [
    (() => {
      // An object that contains itself makes JSON.stringify throw; the function in the next row
      // makes it return undefined. Both end in the same text.
      const self: Record<string, unknown> = {};
      self.self = self;
      return self;
    })(),
    '[Object: stringify failed]',
  ],
  [() => 1, '[Object: stringify failed]'],
  [Object.assign(new TypeError('bad'), { stack: 'at x' }), 'Error => name:TypeError msg:bad stack:\nat x'],
  [Object.assign(new Error(), { stack: '' }), 'Error => name:Error '],
])('writes %o', (value, text) => {
  logger.error(value, 'next');
  expect(lines()).toEqual([`error: 09:05:07 42 [1234][ERROR] ${text} next`]);
});

test('the global level and a logger of its own can be silent', () => {
  const own = new Logger('Quiet', false);
  own.fetal('nothing');
  Logger.setLevel(LOG_LEVEL.WARN);
  logger.info('too low');
  logger.warn('heard');
  Logger.setLevel(LOG_LEVEL.NONE);
  logger.fetal('not even this');
  expect(lines()).toEqual(['warn: 09:05:07 42 [1234][WARN ] heard']);
});

test('further outputs hear each line once; one that fails costs the others nothing', () => {
  const heard: [LOG_LEVEL, string][] = [];
  let broken = true;
  const bad = () => {
    if (broken) throw new Error('full');
  };
  const good = (level: LOG_LEVEL, line: string) => heard.push([level, line]);
  // The second good is a duplicate and isn't added, so heard gets one entry.
  for (const output of [bad, good, good]) Logger.addOutputFunc(output);
  logger.info('x');
  expect(heard).toEqual([[LOG_LEVEL.INFO, '09:05:07 42 [1234][INFO ] x']]);
  // The console is the first output, so its own line comes before the report about bad.
  expect(lines()[1]).toMatch(/^error: .*full/);
  // Outputs can't be removed again; this keeps bad from throwing in later tests.
  broken = false;
});
