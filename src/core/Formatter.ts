import { platform } from '../engine/platform.ts';
import { fillIn, i18n } from '../ui/i18n/i18n.ts';
import { i18nKeys } from '../ui/i18n/i18nKeys.ts';
import { services } from './services.ts';
import { formatDate, pad } from './time/dates.ts';

const HOUR = 3600;
const DAY = 86400;

const BIG = [
  [13, 1e12, 'T'],
  [10, 1e9, 'B'],
  [7, 1e6, 'M'],
  [5, 1e3, 'K'],
] as const;

/** days, hours, minutes and seconds of a time; the hours go on past 24 without days */
function split(seconds: number) {
  const whole = Math.floor(seconds);
  return { h: Math.floor(whole / HOUR), m: Math.floor((whole % HOUR) / 60), s: whole % 60 };
}
const clock = (...parts: number[]) => parts.map(pad).join(':');

/** Turns values into texts for the screen. */
export const Formatter = {
  /** Puts the arguments in place of {0}, {1} and so on. */
  formatText(template: string, ...args: unknown[]): string {
    return fillIn(template, args);
  },

  /** 1234567 as 1,234,567 */
  formatNumberWithSplit(value: number | string = 0): string {
    const whole = Number.parseInt(`${value}`, 10);
    return Number.isNaN(whole) ? '' : `${whole}`.replace(/\B(?=(\d{3})+$)/g, ',');
  },

  /** 12345 as 12.35K */
  formatBigNumber(value: number | string = 0, decimals = 2): string {
    const whole = Number.parseInt(`${value}`, 10);
    if (Number.isNaN(whole)) return '';
    const unit = BIG.find(([length]) => `${whole}`.length >= length);
    if (!unit) return Formatter.formatNumberWithSplit(whole);
    const [, size, suffix] = unit;
    if (!(decimals >= 0)) return `${Math.trunc((whole * 100) / size) / 100}${suffix}`;
    // in whole steps of the last digit, since a half written in binary may lie a little below it
    const steps = Math.floor((whole * 10 ** decimals) / size + 0.5);
    return `${(steps / 10 ** decimals).toFixed(decimals)}${suffix}`;
  },

  formatDate,

  /** 59 as 00:59, 3600 as 01:00:00 */
  formatTimeStr(seconds: number): string {
    const { h, m, s } = split(seconds);
    return h ? clock(h, m, s) : clock(m, s);
  },
  /** 7500 as 2hr5min */
  formatTime_min(seconds: number): string {
    const { h, m } = split(seconds);
    return `${h}${i18n.t(i18nKeys.COMMON_TIME_HOUR)}${m}${i18n.t(i18nKeys.COMMON_TIME_MINUTE)}`;
  },
  /** 45 as 0hr0min45sec */
  formatTime_sec(seconds: number): string {
    return `${Formatter.formatTime_min(seconds)}${split(seconds).s}${i18n.t(i18nKeys.COMMON_TIME_SECOND)}`;
  },
  /** 104400 as 01d 05h, 18429 as 05:07:09 */
  formatTime_day(seconds = 0): string {
    const { h, m, s } = split(seconds);
    return seconds >= DAY ? `${pad(Math.floor(h / 24))}d ${pad(h % 24)}h` : clock(h, m, s);
  },

  formatDateToTimeStamp(date: number | string | Date): number {
    return new Date(date).getTime() / 1000;
  },
  /** 2024-3-7, and 9:5:3 after it if wanted */
  formatTimeStampMs2DateStr(time: number, separator = '-', withTime = false): string {
    const date = new Date(time);
    const day = formatDate(date, 'yyyy/M/d').replaceAll('/', separator || '-');
    return withTime ? `${day} ${formatDate(date, 'h:m:s')}` : day;
  },

  /** Seconds until 23:59 of the device's day, in whole minutes. */
  getTimeToRefresh(): number {
    const now = new Date(platform.now());
    return HOUR * (23 - now.getHours()) + 60 * (59 - now.getMinutes());
  },
  /** Seconds until midnight by the server's clock, in whole minutes. */
  getTimeToRefreshByS(): number {
    const now = new Date(services.timeHolder.getTime());
    return HOUR * (23 - now.getHours()) + 60 * (60 - now.getMinutes());
  },
  /** Seconds until a time in epoch seconds, by the device's clock. */
  getCDTime(end: number): number {
    return Math.ceil(end - platform.now() / 1000);
  },
};
