/*
 * Checks the texts and countdowns of Formatter against a world whose clock is set to 10:30:45.500
 * on 7 March 2024. Each test gets a new world and newly opened services, so a server time set in
 * one doesn't reach the next. The tables pair an input with its exact text and concentrate on the
 * values where a format changes, such as 9999 and 10000 or 86399 and 86400.
 */
import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../app/serviceList.ts';
import { World } from '../engine/headless/World.ts';
import { i18n } from '../ui/i18n/i18n.ts';
import { Formatter } from './Formatter.ts';
import { openServices, services } from './services.ts';

let world: World;
beforeEach(() => {
  // Months count from 0 in this constructor, so 2 is March.
  world = new World({ now: new Date(2024, 2, 7, 10, 30, 45, 500).getTime() });
  openServices(serviceList);
  // The units in texts such as 2hr5min come from the language table, so the language has to be
  // fixed.
  i18n.init('en');
});

// A placeholder without an argument stays as it is, while an undefined argument leaves nothing.
// Inserted text is taken literally: neither $& nor a {0} inside an argument is replaced again.
test.each<[string, unknown[], string]>([
  ['{0} of {1}, {0}', [3, 10], '3 of 10, 3'],
  ['{0} of {1}', [3], '3 of {1}'],
  ['{0}!', [undefined], '!'],
  ['{0}{1}', ['$& {0} {1}', 'x'], '$& {0} xx'],
])('%j with %j gives %j', (template, args, text) => {
  expect(Formatter.formatText(template, ...args)).toBe(text);
});

// The unit is chosen by the count of digits before rounding, so 999999 stays with K and becomes
// 1000.00K. Text is read up to its first character that isn't part of a whole number, and text
// without a leading number gives an empty string.
test.each<[(value: never) => string, unknown, string]>([
  [Formatter.formatNumberWithSplit, undefined, '0'],
  [Formatter.formatNumberWithSplit, 999, '999'],
  [Formatter.formatNumberWithSplit, 1234.9, '1,234'],
  [Formatter.formatNumberWithSplit, '1234567 gold', '1,234,567'],
  [Formatter.formatNumberWithSplit, 'gold', ''],
  [Formatter.formatBigNumber, 9999, '9,999'],
  [Formatter.formatBigNumber, 10000, '10.00K'],
  [Formatter.formatBigNumber, 12345, '12.35K'],
  [Formatter.formatBigNumber, 999999, '1000.00K'],
  [Formatter.formatBigNumber, 1000000, '1.00M'],
  [Formatter.formatBigNumber, 1234567890, '1.23B'],
  [Formatter.formatBigNumber, 5e12, '5.00T'],
  [Formatter.formatBigNumber, 'gold', ''],
  [Formatter.formatTimeStr, 59.9, '00:59'],
  [Formatter.formatTimeStr, 3599, '59:59'],
  [Formatter.formatTimeStr, 3600, '01:00:00'],
  [Formatter.formatTimeStr, 360000, '100:00:00'],
  [Formatter.formatTime_min, 7500, '2hr5min'],
  [Formatter.formatTime_sec, 45, '0hr0min45sec'],
  [Formatter.formatTime_day, undefined, '00:00:00'],
  [Formatter.formatTime_day, 18429, '05:07:09'],
  [Formatter.formatTime_day, 86399, '23:59:59'],
  [Formatter.formatTime_day, 86400, '01d 00h'],
  [Formatter.formatTime_day, 1_000_000, '11d 13h'],
])('%o of %j is %j', (format, value, text) => {
  expect(format(value as never)).toBe(text);
});

// With -1 the value is cut, not rounded: 12399 gives 1239.9 hundredths of a K, hence 12.39K. With
// 0 it is rounded, and 12.345 becomes 12.
test('a big number without a count of decimals is cut to its shortest form', () => {
  expect([12399, 12300, 12000].map((value) => Formatter.formatBigNumber(value, -1))).toEqual([
    '12.39K',
    '12.3K',
    '12K',
  ]);
  expect(Formatter.formatBigNumber(12345, 0)).toBe('12K');
});

test.each([
  ['yyyyMMdd', '20240307'],
  ['yyyy/M/d', '2024/3/7'],
  ['hh:mm:ss S ', '09:05:03 45 '],
  ['yy h m s q', '24 9 5 3 1'],
])('the date pattern %j gives %j', (pattern, text) => {
  expect(Formatter.formatDate(new Date(2024, 2, 7, 9, 5, 3, 45), pattern)).toBe(text);
});

test('a time stamp becomes a date without zeros in front, and seconds', () => {
  const time = new Date(2024, 2, 7, 9, 5, 3).getTime();
  expect(Formatter.formatTimeStampMs2DateStr(time)).toBe('2024-3-7');
  expect(Formatter.formatTimeStampMs2DateStr(time, '.', true)).toBe('2024.3.7 9:5:3');
  expect(Formatter.formatDateToTimeStamp(time + 500)).toBe(time / 1000 + 0.5);
});

// At 10:30 the device's countdown is 13 * 3600 + 29 * 60 = 48540, and the server's counts 30
// minutes instead of 29. Seconds are ignored, so 23:59:50 still gives 60.
test('the countdown to the next day is a minute longer by the server clock, and one to a time in the past is negative', () => {
  expect(Formatter.getTimeToRefresh()).toBe(48_540);
  expect(Formatter.getTimeToRefreshByS()).toBe(48_600);
  services.timeHolder.curTimestamp = new Date(2024, 2, 7, 23, 59, 50).getTime();
  expect(Formatter.getTimeToRefreshByS()).toBe(60);
  const now = world.now() / 1000;
  // Part of a second counts as a whole one: 10.2 becomes 11.
  expect([now + 10.2, now - 3].map(Formatter.getCDTime)).toEqual([11, -3]);
});
